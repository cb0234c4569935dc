import { type AssessmentFrameListener, getAssessmentFrameListener } from "./frames";

/** What the page around this one offers it; empty where there is none, or one of another site. */
export const frameHost = (): AssessmentFrameListener => getAssessmentFrameListener() || {};
