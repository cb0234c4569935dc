import { type Branch, subjects, type Topic } from "./subjects.ts";

export interface Concept {
  encodedID: string;
  name: string;
  handle: string;
  topic: Topic;
  branch: Branch;
}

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
      })),
    ),
  );

export function findConcept(encodedID: string): Concept | undefined {
  return concepts.find((concept) => concept.encodedID === encodedID.toUpperCase());
}

/** The form of a name in addresses: "Linear Equations" is "Linear-Equations". */
export function handleOf(name: string): string {
  return name.replace(/[^A-Za-z0-9]+/g, "-");
}
