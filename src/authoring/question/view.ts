import { dialog } from "../../components/dialog";
import { outcome } from "../../components/outcome";
import { authored, html, nothing } from "../../platform/markup";
import { geometryDialogs } from "./geometry/view";
import { openQuestion } from "./opening/opening";
import { bar, thanks } from "./page/bar";
import { form } from "./page/form";
import { header } from "./page/header";
import { panels } from "./page/panels";
import { questionPreview } from "./preview/view";
import type { BuilderState } from "./state";
import "./question.css";

export const questionBuilder = (state: BuilderState) =>
  html`<div class="question-builder">
    ${outcome(state.opening, { show: () => page(state), repeat: openQuestion, shape: "cards", say: authored })}
  </div>`;

const page = (state: BuilderState) =>
  html`${state.preview ? questionPreview(state.preview, state.question) : nothing}
    <div class="form" ?hidden=${state.preview !== null} ?inert=${state.leaving !== null}>
      ${state.place.isInLesson ? nothing : header(state)}
      <div class="columns">${form(state)} ${panels(state)}</div>
      ${bar(state)}
    </div>
    ${dialog("messageModal", state.message === null ? null : "messageModal", thanks(state), { size: "medium" })}
    ${dialog("copyModal", state.leaving === "copied" ? "copyModal" : null, html`<h2>The question has been successfully copied. Loading new copy...</h2><span class="loader"></span>`)}
    ${geometryDialogs(state)}`;
