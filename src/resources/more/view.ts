/*
 * Turns the state of the options into a list of buttons and links, and reports clicks through
 * `MoreActions`. Nothing is remembered here: the caller changes the state and draws again. `item`
 * wraps the entries that carry tracking attributes, and `formatItem` builds on it for the formats,
 * which appear while `isChoosing` is set.
 */
import type { WorksheetFormat } from "../../assessment/worksheets";
import { html, nothing } from "../../platform/markup";
import { customizeAddress, type MoreOptions } from "./state";
import "./more.css";

export interface MoreActions {
  assign(): void;
  /** Runs before the link is followed, and may prevent that. */
  customize(event: Event): void;
  chooseFormat(event: Event): void;
  order(format: WorksheetFormat): void;
}

/** What can be done with a practice besides practising. */
export function moreOptions(state: MoreOptions, { assign, customize, chooseFormat, order }: MoreActions) {
  const { isAssigning, isChoosing, isOrdering } = state;
  // A function, so that the teachers' entries, with the address for "Customize", are built only
  // when they are shown.
  const forTeachers = () => [
    html`<li>
      <button
        type="button"
        class="button small dusty-grey more-assign-to-class ${isAssigning ? "disabled" : ""}"
        aria-busy=${isAssigning}
        @click=${assign}
      >
        Assign to class
      </button>
    </li>`,
    item(
      "customize",
      html`<a class="button small dusty-grey more-quiz" href=${customizeAddress(state, location)} @click=${customize}>Customize</a>`,
    ),
  ];
  return html`<ul class="more-options">
    ${state.isStudent ? nothing : forTeachers()}
    ${item(
      "download_worksheet",
      html`<button
        type="button"
        class="button small dusty-grey more-download-link"
        aria-expanded=${isChoosing}
        ?disabled=${isOrdering}
        @click=${chooseFormat}
      >
        Download worksheet
      </button>`,
    )}
    ${isChoosing ? (["pdf", "html"] as const).map((format) => formatItem(format, order)) : nothing}
  </ul>`;
}

/**
 * The arrow around `order` passes the format; given directly, `order` would receive the click
 * event. For "pdf" the label is "PDF" and the recorded action "download_worksheet_pdf".
 */
const formatItem = (format: WorksheetFormat, order: (format: WorksheetFormat) => void) =>
  item(
    `download_worksheet_${format}`,
    html`<button type="button" class="button small morvelle" data-render=${format} @click=${() => order(format)}>
      ${format.toUpperCase()}
    </button>`,
  );

/** An entry whose clicks the analytics library records. */
const item = (action: string, content: unknown) =>
  html`<li
    class="ovtrack"
    data-ov-eventname="VDQ_ACTION"
    data-ov-action_type="link"
    data-ov-action_name=${action}
    data-ov-screen_name="practice_coversheet"
  >
    ${content}
  </li>`;
