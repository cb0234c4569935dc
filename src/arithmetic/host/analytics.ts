import { recordEvent } from "../../analytics/record-event";
import type { EvalData } from "../../assessment/records";
import { withoutSecrets } from "../../platform/secrets";
import type { QuestionType } from "../problem";
import { player, questionInstanceID } from "./player";
import { getTopmostZembraWindow, type Surroundings } from "./windows";

/** What a host hands in: the question as the player prepared it, or as the service sent it. */
export interface QuestionRecord {
  evalData?: string | Pick<EvalData, "instance">;
  encodedIDs?: string[];
  questionID?: string;
  _id?: string;
}

interface Occasion extends Surroundings {
  question: QuestionRecord;
  questionType: QuestionType;
  testType: string;
  assisted: boolean;
  phone: boolean;
  /** The concept of the player's question. */
  encodedIds: string;
}

/** Records what the learner did ("INTERACT") or was told ("FEEDBACK"). */
export function logAdsEvent(kind: "INTERACT" | "FEEDBACK", fields: object, occasion: Occasion): void {
  recordEvent(`VDQ_WIDGET_${kind}`, { ...commonFields(occasion), ...fields });
}

function commonFields({ question, testType, ...occasion }: Occasion) {
  const isHosted = player() !== undefined;
  return {
    encodedID: isHosted ? occasion.encodedIds : question.encodedIDs?.[0],
    questionID: isHosted ? withoutSecrets(location.href).split("?")[1] : question.questionID,
    questionInstanceID: isHosted ? questionInstanceID() : question._id,
    mode: occasion.assisted ? "Assisted" : "Unassisted",
    referrer: referrer(occasion.embeddedInReadModality, testType),
    referrerLink: withoutSecrets(getTopmostZembraWindow().location.href),
    deviceType: occasion.phone ? "mobile" : "desktop",
    questionType: occasion.questionType,
  };
}

function referrer(isEmbedded: boolean, testType: string): string {
  if (isEmbedded) return "ReadModality";
  return { practice: "Practice", quiz: "Quiz" }[testType] ?? "Standalone";
}
