import type { EvalResponse } from "../assessment/records";
import { ae } from "../runtime/ae";
import { bridge } from "./bridge";
import { question } from "./registry";

/** What the pages that show questions call by name. */
export function publishQuestions(): void {
  ae.views.question = question;
  ae.views.questionLib = { tv: bridge };
}

declare module "../runtime/ae" {
  interface Views {
    question?: typeof question;
    questionLib?: { tv: typeof bridge };
  }
  interface PlayerView {
    getTestType(): string;
    isPreviewQuestion(): boolean;
    showConfidentLevel(theta: number | undefined): void;
  }
  interface PlayerRender {
    /** The type of the question on screen. */
    setQuestion?(type: string): void;
    feedback(response: EvalResponse, showFeedback?: unknown): void;
  }
}
