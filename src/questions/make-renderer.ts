import { draw, html, keyed } from "../platform/markup";
import { ae } from "../runtime/ae";
import { log } from "../runtime/log";
import { offersCorrectAnswer } from "./feedback";
import { drawFormulas } from "./formulas";
import type { BaseQuestion, Change, Kind, QuestionPlace, Renderer } from "./renderer";

/** A question that stands on the page, or did. */
interface Drawn<State> {
  kind: Kind<State>;
  state: State;
  /** The state whose answer was read last: the verdict speaks of that one, whatever was tapped since. */
  answered?: State;
  /** "Right" or "Wrong", for screen readers. */
  verdict: string;
  place: QuestionPlace;
  change: Change<State>;
}

/** The question of each host, so that one in a dialog leaves the one behind it alone. */
const questions = new WeakMap<BaseQuestion, Drawn<any>>();

/** `base` is the context of the calls that come without one. */
export function makeRenderer<State>(kind: Kind<State>, base: BaseQuestion | null): Renderer {
  const { type } = kind;
  const questionOf = (context = base): Drawn<State> | undefined => {
    const drawn = context && questions.get(context);
    return drawn?.kind === kind ? drawn : undefined;
  };

  return {
    type,
    answeredBy: kind.answeredBy,
    render: {
      question(container, question, context = base ?? undefined) {
        log(`${type}: question`);
        const place = context && placeOf(container, context);
        if (!place) return;
        const drawn: Drawn<State> = {
          kind,
          state: kind.begin(question, restored(question.lastUserInput)),
          verdict: "",
          place,
          change(next) {
            const state = next(drawn.state);
            if (state === drawn.state || questions.get(context) !== drawn) return;
            drawn.state = state;
            show(drawn);
          },
        };
        questions.set(context, drawn);
        show(drawn);
      },
      feedback(result, showAnswerFeedback = false, context) {
        log(`${type}: feedback`);
        const drawn = questionOf(context);
        if (!drawn) return null;
        // A discussion has no verdict: no opinion is wrong.
        if (type !== "discussion") drawn.verdict = result.correct ? "Right" : "Wrong";
        drawn.change((state) => kind.grade(drawn.answered ?? state, result, showAnswerFeedback));
        const { reveal } = kind;
        if (!reveal || !offersCorrectAnswer(result)) return null;
        return () => drawn.change((state) => reveal(state, result));
      },
    },
    getUserInput(context) {
      log(`${type}: getUserInput`);
      const drawn = questionOf(context);
      if (!drawn) return [];
      drawn.change((state) => kind.tidy?.(state) ?? state);
      drawn.answered = drawn.state;
      return kind.answer(drawn.state);
    },
    choose(row, context) {
      const drawn = questionOf(context);
      const before = drawn?.state;
      drawn?.change((state) => kind.choose?.(state, row.getAttribute("data-value") ?? "") ?? state);
      return drawn?.state !== before;
    },
    release(context) {
      questionOf(context)?.change((state) => kind.release?.(state) ?? state);
    },
  };
}

function placeOf(
  container: HTMLElement,
  { stemContainer, responseContainer }: BaseQuestion,
): QuestionPlace | null {
  return stemContainer && responseContainer
    ? { container, stem: stemContainer, response: responseContainer }
    : null;
}

function show<State>(drawn: Drawn<State>): void {
  const { kind, state, verdict, place, change } = drawn;
  const stem = html`${kind.stem(state, change)}<span class="unseen" role="status">${verdict}</span>`;
  // Each question gets elements of its own: none inherits the fading colours of the last verdict.
  draw(keyed(drawn, stem), place.stem);
  draw(keyed(drawn, kind.response(state, change)), place.response);
  kind.drawn?.(place, state, change);
  for (const part of [place.stem, place.response]) drawFormulas(part);
}

/** In a quiz and in guided practice the learner comes back to questions and finds them as answered. */
function restored(lastUserInput: unknown): unknown[] {
  const testType = ae.views.tv?.getTestType();
  if (testType !== "quiz" && testType !== "guided practice") return [];
  try {
    const answer = typeof lastUserInput === "string" ? JSON.parse(lastUserInput) : lastUserInput;
    return Array.isArray(answer) ? answer : [];
  } catch {
    return [];
  }
}
