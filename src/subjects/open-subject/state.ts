import { type Outcome, payloadOf } from "../../components/outcome";
import { findBranch } from "../../content/catalogue";
import type { BestScores } from "../../content/concepts";
import type { BrowseTerm, Unit, UnitConcept } from "../../content/topics";
import { topicsOf } from "../topic-rows/state";

/** What a screen knows of the subject that is open on it. */
export interface OpenSubject {
  topics: Outcome<{ term: BrowseTerm }>;
  /** The open topic's encoded id. */
  topic: string;
  concepts: Outcome<{ unit: Unit }>;
  /** How many of the concepts are drawn: all of a long list would keep the tap waiting. */
  drawn: number;
  /** Best scores, by the names under which they are asked for. */
  scores: BestScores;
}

/** How many rows the highest phone shows below the subject's name. */
export const ON_SCREEN = 12;

export const nothingOpen: OpenSubject = {
  topics: "waiting",
  topic: "",
  concepts: "waiting",
  drawn: ON_SCREEN,
  scores: {},
};

export const subjectName = (encodedID: string): string => findBranch(encodedID)?.name ?? "";

/** The topics of the open subject, once they have arrived. */
export function knownTopics({ topics }: Pick<OpenSubject, "topics">): BrowseTerm[] {
  const found = payloadOf(topics);
  return found ? topicsOf(found.term) : [];
}

/** The open topic's concepts that have a practice. */
export function knownConcepts({ concepts }: Pick<OpenSubject, "concepts">): UnitConcept[] {
  return (payloadOf(concepts)?.unit.descendants ?? []).filter(({ practice }) => practice);
}

export function topicName(state: OpenSubject): string {
  const topic = knownTopics(state).find(({ encodedID }) => encodedID === state.topic);
  return topic?.name ?? payloadOf(state.concepts)?.unit.name ?? "";
}
