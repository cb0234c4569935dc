import { confirmChoice } from "../../../components/confirm-choice";
import { field } from "../../../components/field";
import { authored, draw, html, nothing } from "../../../platform/markup";
import { closeModal, openModal } from "../../../platform/windows/modal";
import { makeMovable } from "../../../platform/windows/movable";
import type { Variable } from "../state";
import { addVariable, changeVariable } from "./actions";
import { type Complaint, complaintsAbout, warningAbout } from "./checks";
import { constants, explanationOf, functions } from "./functions";
import { draftOf, emptyDraft, type VariableDraft, variableOf } from "./rules";
import "./variables.css";

interface DialogState {
  draft: VariableDraft;
  complaints: Complaint[];
  /** Why the service refused the variable, as HTML. */
  failure: string;
  isSaving: boolean;
  /** The list of what a rule can call is open. */
  showsFunctions: boolean;
}

/** Escape and a phone's Back are pressed too easily to take away what was typed. */
const LOSS = { text: "This variable isn't saved. Are you sure you want to close it?" };

type Change = (change: Partial<DialogState>) => void;

/** Asks for a new variable, or for changes to one, and saves them. */
export function openVariableDialog(variable?: Variable): void {
  const draft = variable ? draftOf(variable) : emptyDraft;
  let state: DialogState = { draft, complaints: [], failure: "", isSaving: false, showsFunctions: false };
  const modal = document.createElement("div");
  modal.id = "addVariableModal";
  modal.className = "reveal-modal medium variable-dialog";
  const change: Change = (changed) => {
    state = { ...state, ...changed };
    draw(content(state, change, submit, cancel, variable !== undefined), modal);
  };

  async function cancel(): Promise<void> {
    const isChanged = JSON.stringify(state.draft) !== JSON.stringify(draft);
    if (!isChanged || (await confirmChoice(LOSS))) closeModal(modal);
  }

  async function submit(event: Event): Promise<void> {
    event.preventDefault();
    if (state.isSaving) return;
    const complaints = complaintsAbout(state.draft);
    change({ complaints, failure: "", isSaving: complaints.length === 0 });
    if (complaints.length > 0) {
      modal.querySelector<HTMLElement>("[aria-invalid='true']")?.focus();
      return;
    }
    const written = variableOf(state.draft);
    const failure = await (variable ? changeVariable({ ...written, id: variable.id }) : addVariable(written));
    change({ failure, isSaving: false });
    if (!failure) closeModal(modal);
  }

  modal.addEventListener("closed", () => modal.remove());
  change({});
  document.body.append(modal);
  makeMovable(modal);
  openModal(modal, { closeOnBackgroundClick: false });
  modal.querySelector<HTMLElement>("#variableName")?.focus();
}

const OTHERS = "Enter expression using another variable. ex. x + 3";

function content(
  state: DialogState,
  change: Change,
  submit: (event: Event) => void,
  cancel: () => void,
  isKnown: boolean,
) {
  const { draft, complaints, failure, isSaving } = state;
  const isSet = draft.ruleType.startsWith("random");
  const write = (changed: Partial<VariableDraft>) =>
    change({ draft: { ...draft, ...changed }, complaints: [], failure: "" });
  const [first] = complaints;

  const text = (name: keyof VariableDraft, label: string, placeholder: string) =>
    field({
      id: `variable${name[0]!.toUpperCase()}${name.slice(1)}`,
      label,
      value: draft[name],
      // Only the first complaint shows: the next may be gone once that is mended.
      complaint: first?.field === name ? first.message : null,
      attributes: {
        placeholder,
        autocomplete: "off",
        autocapitalize: "off",
        spellcheck: "false",
        class: complaints.some((complaint) => complaint.field === name) ? "error" : "",
      },
      onInput: (value) => write({ [name]: value }),
    });
  const choice = (group: string, label: string, type: VariableDraft["ruleType"], isChosen: boolean) =>
    html`<label class="choice">
      <input type="radio" name=${group} .checked=${isChosen} @change=${() => write({ ruleType: type })} />
      ${label}
    </label>`;
  const notEqual = () => text("notEqual", "Not equal to", OTHERS);

  const fields = {
    const: () =>
      html`${text("constant", "Constant value", "Enter variable value")} ${help(state, change, "constant")}`,
    random_list: () =>
      html`${text("list", "From the following list (comma-separated values)", "Enter comma separated values. ex. '1,2,3,4,5'")}
      ${notEqual()}`,
    random_range: () =>
      html`<div class="range">
          ${text("from", "Starting from (inclusive)", "Enter Starting value")}
          ${text("to", "To (inclusive)", "Enter Ending value")}
          ${text("interval", "With interval", "Enter interval")}
        </div>
        ${notEqual()}`,
    rule: () => html`${text("rule", "Enter rule", OTHERS)} ${help(state, change, "rule")} ${notEqual()}`,
  };

  return html`<h2>${isKnown ? "Change variable" : "New variable"}</h2>
    <form novalidate @submit=${submit}>
      ${text("name", "Name:", "Enter variable name eg: x")}
      <fieldset class="choices">
        <legend>Its value</legend>
        ${choice("variableKind", "Constant", "const", draft.ruleType === "const")}
        ${choice("variableKind", "Chosen from a Set", "random_list", isSet)}
        ${choice("variableKind", "Using array or another variable", "rule", draft.ruleType === "rule")}
      </fieldset>
      ${
        isSet
          ? html`<fieldset class="choices">
              <legend>Type:</legend>
              ${choice("variableSet", "List", "random_list", draft.ruleType === "random_list")}
              ${choice("variableSet", "Range", "random_range", draft.ruleType === "random_range")}
            </fieldset>`
          : nothing
      }
      ${fields[draft.ruleType]()}
      <p class="field-hint" role="status">${warningAbout(draft)}</p>
      <p id="variableErrorMessage" class="error-msg" role="alert" ?hidden=${!failure}>${authored(failure)}</p>
      <div class="buttons">
        <button type="button" class="button small dusty-grey" data-way-back @click=${cancel}>Cancel</button>
        <button id="addVariable" class="button small" aria-disabled=${isSaving}>
          ${isSaving ? "saving variable" : isKnown ? "Update" : "+ Add"}
        </button>
      </div>
    </form>`;
}

const TIPS = {
  constant: html`A "constant" is a number, character, or character string that can be used as a value in a
    program. Use constants to represent floating-point, integer, array or enumeration.`,
  rule: html`Rule is a simple expression which can be constructed from variables, constants, operators, and math
    functions.`,
};

/** What a constant or a rule can call. */
function help({ draft, showsFunctions }: DialogState, change: Change, name: "constant" | "rule") {
  const add = (text: string) =>
    change({ draft: { ...draft, [name]: `${draft[name]} ${text}` }, complaints: [] });
  const list = (title: string, entries: typeof functions) =>
    html`<h3>${title}</h3>
      <ul>
        ${entries.map(
          (entry) =>
            html`<li>
              <button type="button" title=${entry.tip} @click=${() => add(entry.text)}>${entry.text}</button>
              ${
                entry.isExplained
                  ? html`<a href=${explanationOf(entry)} target="_blank" rel="noopener" aria-label="About ${entry.text}">?</a>`
                  : nothing
              }
            </li>`,
        )}
      </ul>`;
  return html`<div class="rule-help">
    <p class="field-hint">${TIPS[name]}</p>
    <button
      type="button"
      class="link-button"
      aria-expanded=${showsFunctions}
      @click=${() => change({ showsFunctions: !showsFunctions })}
    >
      Click here to see supported math ${name === "constant" ? "constants" : "functions"}
    </button>
    ${
      showsFunctions
        ? html`<div id="availableFunction">
            ${list("Available Math Constants", constants)} ${list("Available Functions", functions)}
          </div>`
        : nothing
    }
  </div>`;
}
