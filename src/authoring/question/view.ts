import { dialog } from "../../components/dialog";
import { outcome } from "../../components/outcome";
import { switchLine } from "../../components/switch";
import { html, nothing } from "../../platform/markup";
import { deviceMenu } from "../devices";
import { focusEditor, richText, toolbar } from "../rich-text";
import { hintList } from "./hints/view";
import { complaintOf } from "./kinds/complaint";
import { kindOf } from "./kinds/registry";
import { questionDetails } from "./metadata/view";
import { openQuestion } from "./opening";
import { panels } from "./panels";
import { canPreview, chooseDevice, openPreview } from "./preview/actions";
import { questionPreview } from "./preview/view";
import { leadTo, submit } from "./publishing";
import { savedLabel } from "./saving/label";
import type { BuilderState, DeviceList } from "./state";
import { change, state, update } from "./store";
import { typeChoice } from "./type-choice";
import "./question.css";

export const questionBuilder = (state: BuilderState) =>
  html`<div class="question-builder">
    ${outcome(state.opening, { show: () => page(state), repeat: openQuestion, shape: "cards" })}
  </div>`;

const page = (state: BuilderState) =>
  html`${state.preview ? questionPreview(state.preview, state.question) : nothing}
    <div class="form" ?hidden=${state.preview !== null}>
      ${header(state)}
      <div class="columns">${form(state)} ${panels(state)}</div>
      ${bar(state)}
    </div>
    ${dialog("messageModal", state.message === null ? null : "messageModal", stored(state))}`;

/** The concept for which the question is written. */
function header({ question, encodedID, ...state }: BuilderState) {
  const { concepts, draft } = question;
  const concept = concepts.find((one) => one.encodedID === encodedID) ?? concepts[0];
  return html`<header id="addQuestionHeader">
    <h1>
      <span id="defaultConceptName" dir="auto">${concept?.title}</span>
      <span aria-hidden="true">//</span> <span>${draft ? "Create" : "Edit"}</span>
    </h1>
    ${savedLabel({ question, encodedID, ...state })}
  </header>`;
}

function form(state: BuilderState) {
  const { question, complaints, member } = state;
  const { answers, variables } = question;
  const kind = kindOf(answers);
  const isGeometry = answers.type === "geometry-interactive";
  const stem = () =>
    html`<section>
      <h2>Question</h2>
      ${kind.cutting?.(answers, state) ?? nothing}
      ${richText({
        id: "questionStem",
        label: "Question",
        size: "tall",
        html: question.stem,
        variables,
        placeholder:
          "Great questions are clear, understandable, and measure the concept the student is supposed to have learned.",
        complaint: complaintOf(complaints, "questionStem"),
        onInput: (stem) => change({ stem }),
        onSelect: (canCut) => update({ canCut }),
      })}
    </section>`;
  return html`<div id="addQuestionContent" @keydown=${goOn}>
    ${typeChoice(state)}
    ${isGeometry ? nothing : toolbar({ isAdmin: member?.isAdmin === true })}
    ${isGeometry ? nothing : stem()}
    <section>
      ${isGeometry ? nothing : html`<h2>Answers</h2>`}
      ${
        kind.feedback === "choice"
          ? switchLine({
              id: "switchFeedback",
              label: "Feedback",
              isOn: question.hasFeedback,
              turn: (hasFeedback) => change({ hasFeedback }),
            })
          : nothing
      }
      ${kind.view(answers, state)}
    </section>
    ${isGeometry ? nothing : help(state)}
    ${questionDetails(state)}
  </div>`;
}

const LEVELS = { easy: "Easy", medium: "Medium", hard: "Hard" } as const;

const help = ({ question }: BuilderState) =>
  html`<section>
      <h2>Solution</h2>
      ${richText({
        id: "questionSolution",
        label: "Solution",
        html: question.solution,
        variables: question.variables,
        placeholder: "Enter solution...",
        onInput: (solution) => change({ solution }),
      })}
    </section>
    <section>
      <h2>Hints</h2>
      ${hintList(question)}
    </section>
    <fieldset id="chooseDificultyLevel">
      <legend>Difficulty</legend>
      ${Object.entries(LEVELS).map(
        ([level, name]) =>
          html`<label>
            <input
              type="radio"
              name="questionLevel"
              value=${level}
              .checked=${question.questionLevel === level}
              @change=${() => change({ questionLevel: level as keyof typeof LEVELS })}
            />
            <span>${name}</span>
          </label>`,
      )}
    </fieldset>`;

/** What is wrong, and what to do next: always in sight. */
function bar(state: BuilderState) {
  const { complaints, error, isPublishing, question, devices } = state;
  const [first] = complaints;
  const isReady = canPreview(state);
  return html`<footer class="bar">
    <div id="questionErrorMessage" role="alert">
      ${first ? html`<button type="button" class="link-button" @click=${() => leadTo(first)}>${first.message}</button>` : error}
      ${
        first || error
          ? html`<button
              type="button"
              class="icon-button"
              aria-label="Close"
              @click=${() => update({ complaints: [], error: "" })}
            >
              <span class="icon icon-cross"></span>
            </button>`
          : nothing
      }
    </div>
    <p id="loader" role="status">${isPublishing ? html`saving question <span class="loader"></span>` : nothing}</p>
    <div class="devices">
      <button
        type="button"
        id="previewQuestion"
        class="button small morvelle ${isReady ? "" : "disabled"}"
        title=${isReady ? "Preview" : "Save the question to see preview"}
        aria-disabled="${!isReady}"
        aria-expanded="${devices === "bar"}"
        @click=${() => isReady && chooseDevice("bar")}
      >
        Preview
      </button>
      ${deviceList("bar", devices)}
    </div>
    <button
      type="button"
      id="addQuestion"
      class="button small"
      title="Submit question"
      aria-disabled="${isPublishing}"
      @click=${submit}
    >
      ${question.draft ? "Submit" : "Update"}
    </button>
  </footer>`;
}

const deviceList = (place: DeviceList, open: DeviceList) =>
  deviceMenu({ id: `${place}Devices`, isOpen: open === place, choose: openPreview });

const stored = ({ message, devices }: BuilderState) =>
  html`<div class="icon-container"><span class="icon icon-check"></span></div>
    <h2 class="message-title">${message}</h2>
    <div class="buttons">
      <div class="devices">
        <button type="button" class="button small" aria-expanded="${devices === "message"}" @click=${() => chooseDevice("message")}>
          Preview Question
        </button>
        ${deviceList("message", devices)}
      </div>
      <button type="button" class="button small dusty-grey" data-way-back @click=${() => update({ message: null })}>
        Done
      </button>
    </div>`;

/** Tab leads from text to text, past the buttons between them; on the way back, it stops at each. */
function goOn(event: KeyboardEvent): void {
  if (event.key !== "Tab" || event.shiftKey || event.defaultPrevented) return;
  const { question } = state();
  const fields = kindOf(question.answers).fields?.(question.answers, question);
  if (!fields) return;
  const texts = ["questionStem", ...fields, "questionSolution"];
  const next = texts[texts.indexOf((event.target as Element).id) + 1];
  if (!next || next === "questionStem") return;
  event.preventDefault();
  const field = document.getElementById(next);
  if (field instanceof HTMLInputElement) field.focus();
  else focusEditor(next);
  field?.scrollIntoView({ block: "nearest" });
}
