import { objectId } from "../ids.ts";
import type { Concept } from "./concepts.ts";

/** Something to read, to watch or to try, about one concept. */
export interface Resource {
  id: string;
  type: string;
  handle: string;
  title: string;
  summary: string;
  hasCover: boolean;
  /** Percent that learners reach after it. */
  score?: number;
}

interface Kind extends Pick<Resource, "type" | "summary" | "hasCover" | "score"> {
  title(concept: string): string;
}

const kinds: Kind[] = [
  {
    type: "lecture",
    title: (name) => `${name}, drawn while you watch`,
    summary: "Six minutes, one example, no hurry.",
    hasCover: true,
    score: 88,
  },
  {
    type: "lesson",
    title: (name) => `${name}: the idea in ten minutes`,
    summary: "What it means, and how to see it.",
    hasCover: true,
    score: 92,
  },
  {
    type: "lesson",
    title: (name) => `${name}: mistakes that everybody makes`,
    summary: "Seven slips, and what each one tells.",
    hasCover: false,
    // Too low to be shown to learners.
    score: 47,
  },
  {
    type: "rwa",
    title: (name) => `${name} in daily life`,
    summary: "Where it turns up between breakfast and bed.",
    hasCover: false,
    score: 84,
  },
  {
    type: "simulationint",
    title: (name) => `${name}: try it out`,
    summary: "Move the parts and see what follows.",
    hasCover: true,
  },
];

/** The same kinds for every concept, in the order in which they are recommended. */
export function resourcesOf({ encodedID, name, handle }: Concept): Resource[] {
  return kinds.map(({ title, ...kind }, index) => ({
    ...kind,
    id: objectId(`resource/${index}/${encodedID}`),
    handle: `${handle}-${kind.type}-${index + 1}`,
    title: title(name),
  }));
}
