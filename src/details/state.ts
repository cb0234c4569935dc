import type { Test } from "../assessment/records";
import { type Outcome, payloadOf } from "../components/outcome";
import type { Try } from "../components/tries";
import { type DetailsAddress, readDetailsAddress } from "../runtime/address/details-address";
import type { Found } from "./report/load";
import type { NextTest } from "./shared/next/state";
import type { Page, PagePlace } from "./shared/place";

export interface DetailsState extends Page {
  /** The page shows a report, which draws itself. */
  isReport: boolean;
  /** What there is to show. */
  found: Outcome<Found>;
  /** The last tries at a quiz; null when there are none to show. */
  tries: Outcome<Tries> | null;
  next: NextTest | null;
  /** The encoded id of the topic that the concept belongs to; "" while it isn't known. */
  topic: string;
  /** Another site's page frames this one, and the browser refuses cookies here: nobody stays signed in. */
  losesSession: boolean;
  /** The player's first picture, shown while the player's page loads. */
  opening: Element | null;
}

export interface Tries {
  shown: Try[];
  /** Percent of the best one ever; 0 when nobody knows it. */
  best: number;
}

export const firstState: DetailsState = {
  address: readDetailsAddress("?"),
  place: { isFramed: false, isTeachers: false, host: "" },
  isReport: false,
  found: "waiting",
  tries: null,
  next: null,
  topic: "",
  losesSession: false,
  opening: null,
};

/** The test that the page shows before its start. */
export function testOn({ found }: DetailsState): Test | undefined {
  const there = payloadOf(found);
  return there?.page === "details" ? there.info.test : undefined;
}

export const namesAttempt = (address: DetailsAddress): boolean => {
  const { testScoreID, fromSpacedPractice, scoreOffset, groupID, assignmentId } = address;
  return Boolean((testScoreID && !fromSpacedPractice) || scoreOffset !== 0 || groupID || assignmentId);
};

/**
 * Whether to show an attempt. Pages that frame this one for a learner want one even if the address names none, since
 * they describe the test themselves.
 */
export const asksForReport = (address: DetailsAddress, { isFramed, isTeachers }: PagePlace): boolean =>
  namesAttempt(address) || (isFramed && !isTeachers);
