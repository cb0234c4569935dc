import { nothingThere } from "../../components/outcome";
import { draw } from "../../platform/markup";
import { ae } from "../../runtime/ae";
import { log } from "../../runtime/log";
import { previewAddress, questionIn } from "./hand-over";

/** Hands the question that the page's address names over to the player, which takes this page's place. */
export function startQuestionPreview(container: HTMLElement): void {
  const init = () => {
    log("initializing question preview...");
    const question = questionIn(location.href);
    if (question) location.replace(previewAddress(question));
    else
      draw(nothingThere({ icon: "notice", text: "The address of this page names no question." }), container);
  };
  ae.views.qp = { init };
  init();
}

declare module "../../runtime/ae" {
  interface Views {
    qp?: { init(): void };
  }
}
