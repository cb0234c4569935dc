import { html } from "../../platform/markup";
import { dialog } from "../dialog";
import { hideUnless } from "../screen/view";
import type { PlayerState } from "../state";

export function signInDialogs({ dialogs }: PlayerState) {
  const classes = "limited-attempts-modal";
  return [
    html`<div id="revealBgBubble" class="reveal-bg ${hideUnless(dialogs.isDimmed)}"></div>`,
    dialog("limitedAttemptsModal", dialogs, "", { size: "medium", classes }),
    dialog("signUpModal", dialogs, "", { size: "medium", classes }),
  ];
}
