import { expect, test } from "vitest";
import { resourcePath } from "./address";
import { resourceTypes } from "./types";

const group = (group_classname: string, display_text: string, artifact_types: string[]) => ({
  group_name: display_text.toLowerCase(),
  group_classname,
  display_text,
  artifact_types,
  sequence: 3,
  default_thumb: `${group_classname}.png`,
});
const types = resourceTypes(
  JSON.stringify({
    modality_groups: [
      group("all", "All", []),
      group("read", "Read", ["lesson"]),
      group("other", "Other", []),
      group("assessment", "Assessments", ["asmtpractice", "lesson", "book"]),
    ],
    modalities: { lessonplan: { student_show: false } },
  }),
);

test.each([
  ["lesson", "Read", "read", 3, "read.png", "icon-read"],
  ["asmtpractice", "Assessments", "assessment", 3, "assessment.png", "icon-exercise"],
  ["book", "Vorbund&#174; Textbooks", "assessment", 3, "assessment.png", "icon-lightbulb"],
  ["workbook", "Workbooks", "all", 100, "", "icon-book"],
  ["domain", "Concepts", "all", 100, "", "icon-lightbulb"],
  ["song", "Others", "all", 100, "", "icon-lightbulb"],
])("a resource of type %s", (type, label, className, sequence, thumb, icon) => {
  expect([
    types.getModalityType(type),
    types.getModalityClassName(type),
    types.getModalitySequence(type),
    types.getDefaultThumb(type),
    types.getModalityIcon(label),
  ]).toEqual([label, className, sequence, thumb, icon]);
});

test("groups are listed but for those that stand for none, and students see what nobody hides", () => {
  expect(types.getModalityGroups()).toEqual(["read", "assessment"]);
  expect(["lesson", "lessonplan"].map(types.getStudentShow)).toEqual([true, false]);
  const without = resourceTypes("{}");
  expect([without.getModalityGroups(), without.getModalityType("lesson")]).toEqual(["undefined", undefined]);
});

const concept = {
  handle: "Order-of-Operations",
  encodedID: "MAT.ALG.110",
  parent: { handle: "Basics", encodedID: "MAT.ALG.100", parent: { handle: "Algebra", encodedID: "MAT.ALG" } },
};
test.each([
  [
    { artifactType: "lesson", handle: "Intro-Lesson", domain: concept },
    "/algebra/Order-of-Operations/lesson/Intro-Lesson/",
  ],
  [
    { artifactType: "lesson", handle: "My-Lesson", realm: "user:ben", domain: { handle: "Alone" } },
    "/na/Alone/lesson/user:ben/My-Lesson/",
  ],
  [{ artifactType: "book", handle: "Algebra-I", revisions: [{ revision: 3 }] }, "/book/Algebra-I/r3/"],
  [{ artifactType: "book", handle: "Algebra-I", revisions: [] }, ""],
  [{ artifactType: "lesson", handle: "Lost" }, ""],
  [undefined, ""],
])("the address of %j", (artifact, path) => {
  expect(resourcePath({ artifact })).toBe(path);
});
