import type { SpacedSchedule } from "../../assessment/records";
import { boostParameters, widgetAddress } from "../practice-widget/addresses";
import { tellOfBoost } from "./boost";
import { memoryOf, percentOf } from "./standing";

/** Ready parameters of a practice in the widget, from pages that draw their own badge. */
export interface WidgetPractice {
  branchHandle: string;
  practiceHandle: string;
  encodedId: string;
  collectionInfo?: string;
  showNextConcept: boolean | string;
  spacedScheduleObject?: SpacedSchedule;
  pointsAndAwards: {
    correctAnswers?: number;
    pointsAndAwards?: { goal?: number };
    questionsCount?: number;
  };
}

/** The address of the page in the widget. `shown` is the concept of the page's own badge. */
export function addressOf(asked: WidgetPractice, launch: () => number, shown?: string): string {
  const { correctAnswers, pointsAndAwards, questionsCount } = asked.pointsAndAwards;
  const progress = { correctAnswers, goal: pointsAndAwards?.goal };
  const isDue = memoryOf(asked.spacedScheduleObject)?.isDue;
  if (isDue) tellOfBoost(shown);
  const route = {
    branch: asked.branchHandle,
    handle: asked.practiceHandle.toLowerCase(),
    collection: asked.collectionInfo ?? "",
    nextPractice: `&nextPractice=${asked.showNextConcept}`,
  };
  return widgetAddress(route, {
    isGoalMet: percentOf({ pointsAndAwards: progress, questionsCount }) >= 100,
    boost: isDue ? boostParameters(asked.encodedId) : "",
    launch,
  });
}
