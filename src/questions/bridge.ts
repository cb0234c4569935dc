import { practiceLib } from "../assessment/grading/practice-lib";
import type { EvalResponse, QuestionInstance } from "../assessment/records";
import { draw, nothing } from "../platform/markup";
import { ae } from "../runtime/ae";
import { Events } from "../runtime/events";
import { question as registry } from "./registry";
import type { BaseQuestion, Renderer } from "./renderer";

/** What `getUserInput` needs to know. The dialogs that ask questions pass themselves, as they have both fields. */
interface AnswerRequest {
  baseQuestion?: BaseQuestion;
  questionTypeName?: string;
}

const events = Events();
/** The question that each host asked for last. */
const asked = new WeakMap<HTMLElement, QuestionInstance>();
let lastInstance: QuestionInstance | null = null;

/** Stands between the hosts, which know question instances, and the renderers. */
export const bridge = {
  /** The question instance drawn last, as its host gave it. */
  getQuestionResponse: () => lastInstance,

  render: {
    /**
     * Draws the instance, whose `questionContainer` the host has set. Once the kind is loaded (`question.load`), the
     * question stands on the page when this returns. The promise gives false where nothing is drawn, since the app
     * lacks the kind or the host has asked for another question by now; it fails when the kind can't be loaded.
     */
    question(instance: QuestionInstance, context?: BaseQuestion): Promise<boolean> {
      lastInstance = instance;
      const container = instance.questionContainer ?? document.body;
      asked.set(container, instance);
      const type = instance.questionTypeName;
      ae.views.tv?.render.setQuestion?.(type);
      const renderer = registry.get(type);
      if (renderer) {
        drawQuestion(renderer, container, instance, context);
        return Promise.resolve(true);
      }
      return registry.load(type).then((loaded) => {
        if (asked.get(container) !== instance) return false;
        if (!loaded) {
          clear(context);
          return false;
        }
        drawQuestion(loaded, container, instance, context);
        return true;
      });
    },

    /** The learner's answer as the service reads it: the JSON text of a list, "[]" for none. */
    getUserInput({ baseQuestion, questionTypeName }: AnswerRequest = {}): string {
      const type = questionTypeName || typeOnPage(baseQuestion);
      ae.views.tv?.render.setQuestion?.(type);
      return JSON.stringify(registry.get(type)?.getUserInput(baseQuestion) ?? []);
    },

    /** For a caller without a host of its own: the player and the dialogs draw the feedback themselves. */
    feedback(response: EvalResponse, showAnswerFeedback?: boolean): void {
      ae.views.tv?.render.feedback(response, showAnswerFeedback);
      if (!ae.views.tv?.isPreviewQuestion()) events.trigger("renderFeedback", { response });
    },
  },

  /** The player draws the one bar of the learner's skill. */
  showConfidentLevel: (theta: number | undefined) => ae.views.tv?.showConfidentLevel(theta),

  ...events,
};

/** Takes the last question away, so that it doesn't stay where the next one can't be drawn. */
function clear({ stemContainer, responseContainer }: Partial<BaseQuestion> = {}): void {
  for (const part of [stemContainer, responseContainer]) if (part) draw(nothing, part);
}

function drawQuestion(
  renderer: Renderer,
  container: HTMLElement,
  instance: QuestionInstance,
  context?: BaseQuestion,
): void {
  const prepared = practiceLib.loadPractice(instance, { isApp: assessment_configs.isApp() });
  renderer.render.question(container, prepared, context);
}

/** The type of the question on the page, which hosts write into an attribute beside its text. */
function typeOnPage(context: BaseQuestion | undefined): string {
  const stem = context?.stemContainer ?? document.querySelector("#questionContainer [data-stem]");
  return stem?.getAttribute("data-qtype") ?? "";
}
