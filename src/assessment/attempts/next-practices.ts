import type { RecommendedResource, TestScore } from "../records";
import {
  type Call,
  type Failure,
  given,
  partTo,
  payloadOrFailureTo,
  type Question,
  request,
} from "../requests";
import type { PublishedCollection } from "./tests";

// What a learner can go on with. No running attempt needs it, and so its code comes behind the first question.

/** The practice to go on with after an attempt. */
export function getNextPractice(
  call: PublishedCollection & Call<{ _id: string; title?: string }> & { testScoreId: string },
): void {
  request(`/assessment/api/get/detail/testScore/${call.testScoreId}`, {
    data: {
      nextPractice: true,
      ...given(call, "collectionHandle", "collectionCreatorID", "conceptCollectionHandle"),
    },
    success: partTo(call, (payload: { testScore?: TestScore }) => payload.testScore?.nextPractice),
  });
}

/** Minutes from local time to UTC, as `Date` counts them. */
interface DeviceTime {
  timezone: number;
}

/** The memory boost of a concept. */
export interface SpacedPractice {
  _id: string;
  title?: string;
  handle?: string;
}

export function getPrereqSpacedPractice(
  call: Call<SpacedPractice> & { encodedID: string; data?: DeviceTime },
): void {
  request(`/assessment/api/get/spacedPractice/prereqs/${call.encodedID}`, {
    data: call.data,
    success: partTo(call, (payload: { spacedPractice?: SpacedPractice }) => payload.spacedPractice),
  });
}

export interface DueSpacedPractice {
  practice: { _id: string; title?: string };
  nextTime?: string;
  answerHistory?: { time: string }[];
  attendedConcepts?: { name: string }[];
  today?: boolean;
  future?: boolean;
}

type ReviewsWanted = DeviceTime & { getAll?: "true"; dayOffset?: number | string };

export const reviewsQuestion = (data?: ReviewsWanted): Question => [
  "/assessment/api/get/spacedPractices/today",
  { data: { ...data } },
];

/** The memory boosts that are due; with `getAll` the later ones too. */
export function getSpacedPracticesToday(call: Call<DueSpacedPractice[]> & { data?: ReviewsWanted }): void {
  const [path, settings] = reviewsQuestion(call.data);
  request(path, {
    ...settings,
    success: partTo(call, (payload: { spacedPractices?: DueSpacedPractice[] }) => payload.spacedPractices),
  });
}

export function getRecommendations(
  call: Call<{ modalities: RecommendedResource[] }, Failure> & { data?: object },
): void {
  request("/vbd/get/recommendations", { data: call.data, success: payloadOrFailureTo(call) });
}

/** Tells the content service what a member did with a recommendation; `success` runs however that ends. */
export function recordRecommendation(call: { data?: object; success?(): void }): void {
  request("/vbd/record/userAction", {
    data: call.data,
    success: () => call.success?.(),
    error: () => call.success?.(),
  });
}
