/*
 * Flattens the standards of two boards into one list and adds a made-up state with one standard
 * for each concept. Both kinds get the same fields. Numbering comes last, over the joined list.
 */
import { concepts } from "./concepts.ts";
import { standards } from "./standards.ts";

const boards = {
  CCSS: { id: 1, name: "CCSS", longname: "Common Core State Standards" },
  NGSS: { id: 2, name: "NGSS", longname: "Next Generation Science Standards" },
  lakeland: { id: 3, name: "Lakeland", longname: "Lakeland" },
};
const subjectNames: Record<string, string> = { MAT: "Mathematics", SCI: "Science", ELA: "English" };
const subjectOf = (encodedID: string) => subjectNames[encodedID.slice(0, 3)]!;

const known = (["CCSS", "NGSS"] as const).flatMap((set) =>
  Object.entries(standards[set]!).flatMap(([encodedID, list]) =>
    list.map(({ label, grades, description }) => ({
      title: label,
      // Here it is text.
      description: description.replace(/<[^>]+>/g, ""),
      subject: subjectOf(encodedID),
      grades: grades?.map((grade) => `Grade ${grade}`) ?? [],
      standardBoard: boards[set],
    })),
  ),
);

/** A state that asks for every concept: its standards fill several pages. */
const lakeland = concepts.map(({ encodedID, name, branch }) => {
  // "Grade 3" gives "3"; a branch whose name doesn't start like that counts as grade 8.
  const [, grade = "8"] = /^Grade (\d)/.exec(branch.name) ?? [];
  return {
    title: `LL.${encodedID}`,
    description: `Understand and use: ${name}.`,
    subject: subjectOf(encodedID),
    grades: [`Grade ${grade}`],
    standardBoard: boards.lakeland,
  };
});

/**
 * Ids follow the position, from 501 on, so a standard added to the known ones shifts the ids of
 * all that come after it.
 */
export const listedStandards = [...known, ...lakeland].map((standard, index) => ({
  id: 501 + index,
  ...standard,
}));
