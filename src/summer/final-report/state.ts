/*
 * Holds what the report page shows and turns the service's report into subjects ready for display.
 */
import type { Outcome } from "../../components/outcome";
import type { SummerFinalReport } from "../../content/summer";

export interface ReportState {
  year: "2016" | "2017";
  found: Outcome<SummerFinalReport>;
  /** The subject whose ring is explained. */
  explained: string;
}

export const firstReport: ReportState = { year: "2017", found: "waiting", explained: "" };

type Report = NonNullable<SummerFinalReport["summerChallenge"]>;

/** Null for a member who took no part. */
export const takenPart = ({ summerChallenge }: SummerFinalReport): Report | null =>
  summerChallenge && summerChallenge.noOfDaysPracticed > 0 ? summerChallenge : null;

export interface PractisedSubject {
  name: string;
  concepts: string[];
  /** Whole percent. */
  score: number;
}

export function subjectsOf({
  branchAndConceptPracticed = {},
  averageScores = [],
}: Report): PractisedSubject[] {
  return Object.entries(branchAndConceptPracticed).map(([key, concepts]) => {
    // Compares with the full key, before the prefix is cut from it below, and ignores case.
    const found = averageScores.find(({ name }) => name.toUpperCase() === key.toUpperCase());
    // "ELEMENTARY MATH" with an average of 86.5 becomes "MATH" with 87. A subject without a score
    // gets 0.
    return { name: key.replace(/ELEMENTARY /i, ""), concepts, score: Math.round(found?.averageScore ?? 0) };
  });
}

/**
 * Only 1 takes the singular, so 0 gives "days". It just adds an s.
 */
export const counted = (count: number, one: string): string => (count === 1 ? one : `${one}s`);
