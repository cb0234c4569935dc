/*
 * Holds what the events of both quizzes have in common, and reports each answer. The flow passed
 * to logAnswer adds the fields that belong to its own quiz.
 */
import { inCollection } from "../analytics/ads/assessment-event";
import { ads } from "../analytics/ads/controller";
import { getCollectionData, isInPracticeWidgetView } from "../runtime/address/addresses";
import { ae } from "../runtime/ae";
import type { Flow, QuizRecord } from "./quiz/course";
import type { Mark } from "./quiz/state";

/**
 * An empty string when there is no such view, so the field is always a string.
 */
export const appContext = (): string => ae.views.tv?.getContext() ?? "";

/** The name of an event, which is another one in the practice widget. */
export const inWidget = (usual: string, inWidget: string): string =>
  isInPracticeWidgetView() ? inWidget : usual;

/**
 * Typed as a full record, so a new kind of mark won't compile until it has a status here.
 */
const statuses: Record<Mark, string> = { right: "correct", wrong: "wrong", skipped: "skipped" };

export function logAnswer(
  flow: Flow,
  { nextQuestionResponse: question, submission, sequence, testScoreID, questionInstanceID }: QuizRecord,
  { mark, eid, timeSpent }: { mark: Mark; eid: string; timeSpent: number },
): void {
  // The order matters where names clash: the keys written after the flow's fields win over them,
  // and the collection's fields win over everything before them.
  const answer = {
    status: statuses[mark],
    timespent: timeSpent,
    sequence,
    ...flow.inEvents(),
    ...flow.base(),
    contextEID: eid,
    appContext: appContext(),
    testScoreID,
    difficultyLevel: submission?.level,
    question_type: question?.questionTypeName,
    questionID: question?.questionID,
    questionInstanceID,
    ...inCollection(getCollectionData()),
  };
  ads.logEvent(answer, "VDQ_ASSESSMENT");
}
