import { html, keyed, nothing } from "../../../platform/markup";
import { catchFocus } from "../../../platform/windows/catch-focus";
import { openLayer } from "../../../platform/windows/layers";
import { completenessOf } from "../completion/state";
import { completionPanel } from "../completion/view";
import type { BuilderState, Panel, Question } from "../state";
import { state, update } from "../store";
import { variablesPanel } from "../variables/panel";
import "./panels.css";

/** Beside the question, folded to strips: what it still lacks, and its variables. */
export function panels({ question, openPanel }: BuilderState) {
  const isGeometry = question.answers.type === "geometry-interactive";
  const strip = (panel: Panel, id: string, label: unknown) =>
    html`<button
      type="button"
      id=${id}
      aria-expanded="${openPanel === panel}"
      @pointerdown=${keepCaret}
      @click=${() => toggle(panel)}
    >
      ${label}
    </button>`;
  return html`<aside class="side-panels ${openPanel ? "open" : ""}">
    <div class="strips">
      ${isGeometry ? nothing : strip("completion", "progressContainer", html`${percent(completenessOf(question).total)} <span>COMPLETE</span>`)}
      ${strip("variables", "variable_block", html`<b>$x$</b> <span>VARIABLES</span>`)}
    </div>
    ${openPanel ? panel(openPanel, question) : nothing}
  </aside>`;
}

/** Made anew for each number: Safari gives a turned text the room of what stood there before. */
const percent = (total: number) => keyed(total, html`<b>${total}%</b>`);

const panel = (open: Panel, question: Question) =>
  html`<div id="sidePanel" class="card">
    <button type="button" class="icon-button" aria-label="Close" @pointerdown=${keepCaret} @click=${close}>
      <span class="icon icon-cross"></span>
    </button>
    ${open === "completion" ? completionPanel(question) : variablesPanel(question)}
  </div>`;

/** A press would take the caret out of the text into which a variable is to go. */
const keepCaret = (event: Event) => event.preventDefault();

function close(): void {
  const strip = document.querySelector<HTMLElement>(".side-panels [aria-expanded='true']");
  update({ openPanel: null });
  catchFocus(strip);
}

function toggle(panel: Panel): void {
  const isOpen = state().openPanel === panel;
  update({ openPanel: isOpen ? null : panel });
  if (!isOpen) openLayer({ isOpen: () => state().openPanel === panel, goBack: close });
}
