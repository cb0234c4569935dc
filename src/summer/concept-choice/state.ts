import type { BrowseTerm, Unit } from "../../content/topics";
import { nothingOpen, type OpenSubject } from "../../subjects/open-subject/state";

/** Another concept is wanted for a card: the units of its branch, and the concepts of one. */
export interface ConceptChoice extends OpenSubject {
  branch: string;
  /** The card's present concept, which can be chosen too, and its unit. */
  concept: string;
  unit: string;
  /** Which of the two lists a phone shows. */
  pane: "units" | "concepts";
}

export const choiceFor = (concept: string, unit = ""): ConceptChoice => ({
  ...nothingOpen,
  branch: concept.split(".", 2).join("."),
  concept,
  unit,
  topic: unit,
  pane: unit ? "concepts" : "units",
});

/** Adds the course to units of the second algebra course, whose names don't tell it. */
function withCourse<Node extends { name: string; encodedID: string }>(node: Node): Node {
  const isSecond = /^MAT\.ALG\.(600|240)$/i.test(node.encodedID);
  return isSecond ? { ...node, name: `${node.name} (Algebra II)` } : node;
}

export const namedUnits = ({ term }: { term: BrowseTerm }) => ({
  term: { ...term, children: term.children?.map(withCourse) },
});

export const namedConcepts = ({ unit }: { unit: Unit }) => ({
  unit: { ...unit, descendants: unit.descendants.map(withCourse) },
});
