import type { DiagnosticReport } from "../../assessment/attempts/diagnostic";
import type { Outcome } from "../../components/outcome";
import type { LearningResource } from "../../content/recommendations";
import type { StripPlace } from "../../resources/strip";

/** What is recommended for one concept. */
export interface ConceptRow {
  encodedID: string;
  resources: LearningResource[];
}

export interface RecommendedState {
  /** The concepts that the learner should look at again, by their encoded ids. */
  concepts: string[];
  /** Without earlier concepts to look at, the practice's own is recommended. */
  isOwnConcept: boolean;
  /** The recommendations are loading, and open when they are there. */
  isOpening: boolean;
  rows: Outcome<ConceptRow[]>;
  /** Where the rows stand that were moved, by their concepts. */
  places: Record<string, StripPlace>;
  /** Ids of the resources that the learner has opened. */
  viewed: string[];
  mayReturn: boolean;
  /** The learner has tried to leave too early. */
  isShaking: boolean;
  /** The concept of the resource that was opened last. */
  contextEID: string;
}

export const firstRecommended: RecommendedState = {
  concepts: [],
  isOwnConcept: false,
  isOpening: false,
  rows: "waiting",
  places: {},
  viewed: [],
  mayReturn: false,
  isShaking: false,
  contextEID: "",
};

/** The earlier concepts that the learner lacks and hasn't looked at yet. If there is none, the practice's own. */
export function readReport(report: DiagnosticReport): Partial<RecommendedState> {
  const missing = (report.prereqs ?? []).filter(
    ({ status, viewedArtifacts = [] }) => status === 1 && viewedArtifacts.length === 0,
  );
  const isOwnConcept = missing.length === 0;
  return {
    isOwnConcept,
    concepts: isOwnConcept
      ? [report.encodedID ?? ""].filter(Boolean)
      : missing.map(({ encodedID }) => encodedID),
    viewed: (report.viewedArtifacts ?? []).map(String),
  };
}

export const isViewed = ({ viewed }: RecommendedState, { artifactID }: LearningResource): boolean =>
  viewed.includes(String(artifactID));

/** A learner who has opened one resource may go back, and so may whoever has none to open. */
export function mayReturnFrom(recommended: RecommendedState, rows: ConceptRow[]): boolean {
  const resources = rows.flatMap((row) => row.resources);
  return resources.length === 0 || resources.some((resource) => isViewed(recommended, resource));
}
