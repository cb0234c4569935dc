import { bridge } from "../../questions/bridge";
import { question as kinds } from "../../questions/registry";
import type { BaseQuestion } from "../../questions/renderer";
import { resizeWindow } from "../page/frame-height";
import { player } from "../store";

/** The part of the page where a question's kind draws, and the two places in it that are the kind's own. */
export let questionArea: HTMLElement;
export let place: BaseQuestion | undefined;

/** Says where questions are drawn. The player's page stands already. */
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
