import type { Namespace } from "../../runtime/ae";

/**
 * The page's namespace where a player is around the widget; none on the widget's own page and on pages of others.
 * A namespace alone says little: any script of ours makes one.
 */
export const player = (): Namespace | undefined => (globalThis.ae?.views.tv ? globalThis.ae : undefined);

/** What kind of player it is; "read" where there is none. */
export const getTestType = (): string => player()?.views.tv?.getTestType() ?? "read";

/** The id of the question instance on the player's page. */
export function questionInstanceID(): string {
  const stem = document.querySelector("#questionContainer [data-stem]");
  return stem?.getAttribute("data-qid") ?? "";
}

/** The question that the player draws, or has drawn. */
const currentQuestion = () => player()?.views.questionLib?.tv.getQuestionResponse();

/** Its first concept. */
export const currentConcept = (): string => currentQuestion()?.encodedIDs?.[0] ?? "";

/** Its instance, also before the page names it. */
export const currentInstance = (): string => currentQuestion()?._id ?? "";

/** The event by which a dialog around the exercise hears that the learner has solved the problem and goes on. */
const WORKED_OUT = "workedout";

/** Hands in the answer, whose result leads on. It is always the same, since the widget accepts only a right one. */
export function handInExercise(testType: string): void {
  const element = document.getElementById("arithmetic-interactive");
  if (!element?.closest("#questionContainer")) {
    // In a dialog, the question isn't that of the player's attempt.
    element?.dispatchEvent(new Event(WORKED_OUT, { bubbles: true }));
    return;
  }
  player()?.controllers.tv?.submitResponse({
    testType,
    data: { userInput: "123", questionInstanceID: questionInstanceID() },
  });
}

/** Goes on from a question that can't be worked. */
export function skip(): void {
  player()?.controllers.tv?.nextQuestion();
}
