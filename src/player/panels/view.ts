import { dialog } from "../../components/dialog";
import { hearSwipes } from "../../platform/gestures/swipe";
import { html, nothing } from "../../platform/markup";
import { openContentLink } from "../page/links";
import { closeViewModal } from "../side-panel";
import type { PlayerState } from "../state";
import type { PanelType } from "./state";
import "./panels.css";

// The panel with help for the question, which stays in sight. Closed, it is empty, so that no film in it plays on.

/** The contents for each type of panel. */
type Contents = Record<Exclude<PanelType, "">, (state: PlayerState) => unknown>;

/** A phone has it over the lower or the right half of the screen; the offer of hints opens it in a dialog elsewhere. */
export function panels(state: PlayerState, contents: Contents) {
  const { isOpen, isPhone } = state.panels;
  const content = isInDialog(state) ? panelOfWidePage(state, contents) : "";
  const open = isInDialog(state) ? "hintAfterSubmitModal" : null;
  return html`${panel("mobileViewModal", state, isOpen && isPhone, contents)}
    ${dialog("hintAfterSubmitModal", open, content, { size: "large" })}`;
}

/** A wider page has it between the question and the control that opened it. */
export const panelBelow = (state: PlayerState, contents: Contents) =>
  isInDialog(state) ? nothing : panelOfWidePage(state, contents);

/** A wipe downwards closes the panel. */
const wipes = hearSwipes((direction) => {
  if (direction === "down") closeViewModal();
});

const isInDialog = ({ panels }: PlayerState) => panels.isOpen && panels.isDialog;
const panelOfWidePage = (state: PlayerState, contents: Contents) =>
  panel("desktopViewModal", state, state.panels.isOpen && !state.panels.isPhone, contents);

function panel(
  id: "mobileViewModal" | "desktopViewModal",
  state: PlayerState,
  isOpen: boolean,
  contents: Contents,
) {
  const { type, pointer, holdsQuestion } = state.panels;
  const classes =
    id === "desktopViewModal" ? `desktop-view-modal ${holdsQuestion ? "holds-question" : ""}` : "";
  return html`<section
    id=${id}
    class="side-panel ${classes} ${isOpen ? "open" : "hide"}"
    data-type=${isOpen ? type : ""}
    tabindex="-1"
    aria-label=${titleOf(type)}
    @click=${openContentLink}
  >
    ${
      isOpen
        ? html`<div class="desktop-pointer"><span class="pointer" style="left: ${pointer}px"></span></div>
            <header @touchstart=${wipes} @touchend=${wipes}>
              <h2 class="stickyHeaderTitle">${titleOf(type)}</h2>
              <button
                type="button"
                class="icon-button close-mobile-view-modal"
                data-way-back
                aria-label="Close"
                @click=${closeViewModal}
              >
                <span class="icon icon-close"></span>
              </button>
            </header>
            <div class="modal-content">${type ? contents[type](state) : nothing}</div>`
        : nothing
    }
  </section>`;
}

const titleOf = (type: PanelType) => (type ? `${type[0]!.toUpperCase()}${type.slice(1)}s` : "Help");
