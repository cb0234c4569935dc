/*
 * Puts a question into a bare document and lets a test act as its learner and its page. `ask`
 * renders through the bridge and remembers the question type; `answer` and `grade` then use that
 * type and the shared context, so `ask` comes first.
 */
import type { EvalResponse, QuestionInstance, QuestionTypeName } from "../../src/assessment/records";
import { bridge } from "../../src/questions/bridge";
import { question } from "../../src/questions/registry";
import { ae } from "../../src/runtime/ae";
import { encryptData } from "../../src/runtime/encoding";

/** The question area of a page or a dialog, and what its learner and its page do with it. */
export class QuestionHost {
  /**
   * Fields initialise from top to bottom: the container must exist before its two children, and
   * both children before `init` receives them.
   */
  readonly container = document.body.appendChild(document.createElement("section"));
  readonly stem = this.container.appendChild(document.createElement("div"));
  readonly response = this.container.appendChild(document.createElement("ul"));
  readonly context = question.init({ stemContainer: this.stem, responseContainer: this.response });
  private type: QuestionTypeName = "multiple-choice";

  constructor() {
    this.stem.setAttribute("data-stem", "true");
    this.response.setAttribute("data-response", "");
  }

  async ask(type: QuestionTypeName, fields: Partial<QuestionInstance>): Promise<void> {
    this.type = type;
    // The given fields come last and replace the defaults, so a test names only what matters to
    // it.
    const instance = {
      _id: "qi1",
      questionID: "q1",
      questionTypeName: type,
      stem: { displayText: "" },
      ...fields,
    };
    await bridge.render.question({ ...instance, questionContainer: this.container }, this.context);
  }

  get renderer() {
    return question.get(this.type)!;
  }

  answer(): unknown {
    return JSON.parse(
      bridge.render.getUserInput({ baseQuestion: this.context, questionTypeName: this.type }),
    );
  }

  /** Shows a verdict, and gives what offers the correct answer. */
  grade(result: Partial<EvalResponse>, showFeedback = true) {
    // Unless told otherwise, the verdict is a wrong answer with nothing given and nothing
    // expected.
    const verdict = { correct: false, userAnswer: [], evalAnswers: [], ...result };
    return this.renderer.render.feedback(verdict, showFeedback, this.context);
  }

  all(selector: string): HTMLElement[] {
    return [...this.container.querySelectorAll<HTMLElement>(selector)];
  }

  texts(selector: string): string[] {
    // Collapses the markup's line breaks and indents: "a\n  b " becomes "a b".
    return this.all(selector).map((element) => element.textContent!.replace(/\s+/g, " ").trim());
  }
}

/** The kind of run that the page's player says it shows. */
export function playAs(testType: string): void {
  // Stays in force until the next call replaces it.
  ae.views.tv = { getTestType: () => testType, render: {} } as unknown as typeof ae.views.tv;
}

export const evalDataOf = (answer: unknown[]) =>
  encryptData(JSON.stringify({ answer, instance: { answer } }));
