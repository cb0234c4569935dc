import { type Branch, subjects, type Topic } from "./subjects.ts";

export interface Concept {
  encodedID: string;
  name: string;
  handle: string;
  topic: Topic;
  branch: Branch;
  /** Some concepts can be studied, but not practised. */
  hasPractice: boolean;
}

const withoutPractice = ["SCI.ESC.120"];

/** Concepts that have got another id, under which they are to be asked for. */
export const movedConcepts: Record<string, string> = { "MAT.ALG.135": "MAT.ALG.130" };

export const concepts: Concept[] = subjects
  .flatMap((subject) => subject.branches)
  .flatMap((branch) =>
    branch.topics.flatMap((topic) =>
      Object.entries(topic.concepts).map(([encodedID, name]) => ({
        encodedID,
        name,
        handle: handleOf(name),
        topic,
        branch,
        hasPractice: !withoutPractice.includes(encodedID),
      })),
    ),
  );

export function findConcept(encodedID: string): Concept | undefined {
  return concepts.find((concept) => concept.encodedID === encodedID.toUpperCase());
}

/** The handle of a branch. That of a grade includes the subject: "Elementary-Math-Grade-3". */
export const branchHandle = ({ id, name }: Branch): string =>
  handleOf(id.startsWith("MAT.EM") ? `Elementary Math ${name}` : name);

/** The form of a name in addresses: "Linear Equations" is "Linear-Equations". */
export function handleOf(name: string): string {
  return name.replace(/[^A-Za-z0-9]+/g, "-");
}
