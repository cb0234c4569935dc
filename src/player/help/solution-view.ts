import { gotIt } from "../../components/got-it";
import { drawnFormulas } from "../../platform/formulas";
import { authored, html } from "../../platform/markup";
import { isShown } from "../../platform/windows/shown";
import type { PlayerState } from "../state";
import { confirmSolution } from "./actions";

export const solution = ({ help }: PlayerState) =>
  html`<div id="solutionContainer" class="solution-content" tabindex="0" @click=${toggleStep} ${drawnFormulas(help.solution)}>${authored(help.solution)}</div>
    <div class="panel-foot">${gotIt("closeSolution", help.isSolutionMarked, confirmSolution)}</div>`;

/** A step of a long solution opens and closes at the button before it. */
function toggleStep({ target }: Event): void {
  const button = target instanceof Element ? target.closest(".mathstep-show-step-btn") : null;
  const step = button?.nextElementSibling;
  if (!(step instanceof HTMLElement)) return;
  const isHidden = !isShown(step);
  step.hidden = false;
  step.style.display = isHidden ? "" : "none";
}
