/*
 * Turns what a page knows about a question, a practice or a quiz into an event name and its
 * payload, without sending anything. A record describes the creation of a quiz, an action or,
 * failing both, a plain assessment event, tested in that order. For each kind, fields with
 * defaults are built first and the record's own set fields are laid over them.
 */
import type { CollectionData } from "../../runtime/address/addresses";

/** What the pages know about a question, a practice or a new quiz when something happens to it. */
export interface AssessmentEventData {
  artifactID?: string;
  questionID?: string;
  questionInstanceID?: string;
  question_type?: string;
  questionType?: string;
  difficultyLevel?: string | number;
  hint?: number;
  contextEID?: string;
  testScoreID?: string;
  practiceType?: string;
  sequence?: string | number;
  status?: string;
  timespent?: number;
  appContext?: string;
  viewedHints?: unknown[];
  markedHints?: unknown[];
  markedSolutions?: unknown;
  viewedSolutions?: unknown;
  action?: string;
  /** 1 for the creation of a quiz, which the next four describe. */
  createTest?: number | string;
  test_id?: string;
  eids?: unknown;
  questions_count?: number;
  referrer?: string;
  /**
   * Further fields are welcome: `setFields` carries them into the payload under their own names.
   */
  [field: string]: unknown;
}

export interface EventContext {
  memberID: string | number;
  inPracticeWidget: boolean;
  collection: CollectionData;
}

export type EventPayload = Record<string, unknown>;

export function assessmentEvent(
  data: AssessmentEventData,
  { memberID, inPracticeWidget, collection }: EventContext,
): { eventName: string; payload: EventPayload } {
  // The number 1 and the text "1" both count. A record that also has an `action` is still a
  // creation.
  if (String(data.createTest) === "1") {
    const payload = {
      memberID,
      testID: data.test_id || "",
      encodedIDs: data.eids || "",
      questions_count: data.questions_count || 0,
      referrer: data.referrer || "",
      ...setFields(data),
    };
    return { eventName: "vdq_assessment_create", payload };
  }

  // The record's fields arrive under their own names beside the renamed ones: `status: "correct"`
  // yields both `response` and `status`.
  const payload: EventPayload = { ...questionPayload(data, memberID), ...setFields(data) };
  // Set after both spreads, so the widget wins over a practice type from the record.
  if (inPracticeWidget) payload.practice_type = "practice_widget";
  if (data.action) return { eventName: "vdq_assessment_action", payload };

  // Only this kind of event names the collection, and its fields win over equal names in the
  // record.
  return { eventName: "vdq_assessment", payload: { ...payload, ...inCollection(collection) } };
}

/** The collection of an address, in the words of the events; nothing outside of any. */
export function inCollection({
  collectionHandle,
  conceptCollectionHandle: conceptCollectionAbsoluteHandle,
  collectionCreatorID,
}: CollectionData): EventPayload {
  return collectionHandle ? { collectionHandle, conceptCollectionAbsoluteHandle, collectionCreatorID } : {};
}

function questionPayload(data: AssessmentEventData, memberID: string | number): EventPayload {
  // With `??` a difficulty or sequence of 0 is kept, while `||` replaces any falsy value by the
  // default.
  const payload: EventPayload = {
    artifactID: data.artifactID || "",
    memberID,
    questionID: data.questionID || "",
    questionInstanceID: data.questionInstanceID || "",
    question_type: data.question_type || data.questionType || "",
    difficulty_level: data.difficultyLevel ?? "",
    hint: data.hint || 0,
    context_eid: data.contextEID || "",
    testScoreID: data.testScoreID || "",
    practice_type: data.practiceType || "",
    sequence: data.sequence ?? "",
    response: data.status || "",
    timespent: data.timespent || 0,
    appContext: data.appContext || "",
  };
  // An absent or empty list adds neither of the two fields here.
  if (data.viewedHints?.length) {
    payload.viewedHints = data.viewedHints;
    payload.markedHints = data.markedHints || [];
  }
  if (data.markedSolutions) payload.markedSolutions = true;
  if (data.viewedSolutions) payload.viewedSolutions = true;
  return payload;
}

/** The record's own fields win over the built ones, but an unset field takes nothing away. */
function setFields(data: AssessmentEventData): EventPayload {
  // Only null and undefined are left out. An empty text, 0 or false counts as set and replaces the
  // built value.
  return Object.fromEntries(
    Object.entries(data).filter(([, value]) => value !== undefined && value !== null),
  );
}
