import { bridge } from "../../questions/bridge";
import { question as kinds } from "../../questions/registry";
import type { BaseQuestion } from "../../questions/renderer";
import { resizeWindow } from "../page/frame-height";
import { player } from "../store";

/** The element around the question. `place` has the two elements into which its kind draws. */
export let questionArea: HTMLElement;
export let place: BaseQuestion | undefined;

/** Finds the elements for the question on the page, which is drawn already. */
export function prepareQuestionArea(): void {
  questionArea = document.getElementById("questionContainer")!;
  place = kinds.init({
    stemContainer: questionArea.querySelector<HTMLElement>("[data-stem]"),
    responseContainer: questionArea.querySelector<HTMLElement>("[data-response]"),
  });
}

export const rendererOnScreen = () => kinds.get(player().question.questionResponse?.questionTypeName ?? "");

/** The learner's answer as it stands. */
export function currentAnswer(): string {
  const questionTypeName = player().question.questionResponse?.questionTypeName;
  return bridge.render.getUserInput({ baseQuestion: place, questionTypeName });
}

/** The learner tapped this row of the answers. True when the choice is the whole answer. */
export function choose(row: Element): boolean {
  const renderer = rendererOnScreen();
  const isChanged = renderer?.choose(row, place) ?? false;
  if (isChanged) resizeWindow();
  return isChanged && renderer?.answeredBy === "choice";
}
