import type { AuthoredQuestion } from "../../src/assessment/authored/index.ts";
import { nodesOf } from "../questions/authored-form.ts";
import { sampleMembers } from "./members.ts";

const { id: uID, firstName, lastName } = sampleMembers[1]!;

/** An object of an interactive lesson, for which questions can be written. */
export const lessonObject: AuthoredQuestion = {
  _id: "ilo7",
  owner: { uID, firstName, lastName },
  draft: false,
  questionType: { name: "ilo-component" },
  questionData: { stem: { displayText: "A line to move" } },
  encodedIDs: ["MAT.ALG.210"],
  conceptNodes: nodesOf(["MAT.ALG.210"]),
};
