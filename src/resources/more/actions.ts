/*
 * Draws the options into a container and carries out what is chosen there. Each call of
 * `showMoreOptions` has its own store: the handlers change it through `update`, and the function
 * given to `start` draws from it. A worksheet goes from `chooseFormat` to `order`, then to `send`,
 * with a question about the answer key in between for teachers. Guests are turned to `askToJoin`
 * before the formats can open.
 */
import { sendingAsNow } from "../../assessment/member/same-member";
import { type AnswerKey, orderWorksheet, type WorksheetFormat } from "../../assessment/worksheets";
import { failureOf, outcomeOf } from "../../components/outcome";
import { placeIn } from "../../platform/markup/place";
import { store } from "../../platform/store";
import { afterPaint } from "../../platform/view/paint";
import { openLayer } from "../../platform/windows/layers";
import { closeModal } from "../../platform/windows/modal";
import { showDownloadModal, showSuccessModal } from "../../runtime/dialogs/download-modals";
import type { RequestFailure } from "../../runtime/requests/fetch-reply";
import { modalityAssignLibLoader } from "./assign-library";
import { askToJoin } from "./join";
import { type MoreOptions, worksheetPerma } from "./state";
import { type MoreActions, moreOptions } from "./view";

/** Time for the question about the answer key to leave. */
const BETWEEN_DIALOGS = 600;

/** Shows what can be done with a practice besides practising. A guest is asked to join first. */
export function showMoreOptions(
  container: HTMLElement,
  settings: Omit<MoreOptions, "isAssigning" | "isChoosing" | "isOrdering">,
): void {
  const { state, update, start } = store<MoreOptions>({
    ...settings,
    isAssigning: false,
    isChoosing: false,
    isOrdering: false,
  });
  // These are read once from the settings, so a change of member or role needs a new call.
  const { artifactID, testTitle: title, isSignedIn, isStudent } = settings;
  // The worksheet comes by e-mail, to the member for whom this is shown.
  const sendAsMember = isSignedIn ? sendingAsNow() : null;

  // Serves as the one way to close the choice, so the listener on the document goes whenever the
  // choice does. Calling it when nothing is open is harmless, as removing an absent listener does
  // nothing.
  const closeChoice = () => {
    document.removeEventListener("click", closeFromOutside);
    update({ isChoosing: false });
  };
  // The click that opens the choice can still bubble up to the document after the listener is
  // added there. Without this test it would close the choice at once.
  const closeFromOutside = ({ target }: Event) => {
    if (!container.contains(target as Node)) closeChoice();
  };
  const openChoice = () => {
    update({ isChoosing: true });
    container.scrollIntoView({ block: "nearest" });
    document.addEventListener("click", closeFromOutside);
    openLayer({ isOpen: () => state().isChoosing, goBack: closeChoice });
  };

  async function assign(): Promise<void> {
    // The flag is set before the first wait, so a second tap meanwhile returns here and can't open
    // a second dialog.
    if (state().isAssigning) return;
    update({ isAssigning: true });
    try {
      const library = await modalityAssignLibLoader();
      library.init({ artifactID, title });
    } catch {
      showSuccessModal(NO_CLASSES);
    }
    update({ isAssigning: false });
  }

  async function send(renderer: WorksheetFormat, answer_key: AnswerKey): Promise<void> {
    if (!sendAsMember || state().isOrdering) return;
    update({ isOrdering: true });
    // Passed on as a function, so that the order isn't sent before `sendAsMember` runs it.
    const order = () => orderWorksheet(worksheetPerma(state()), { renderer, answer_key });
    const failure = failureOf(await outcomeOf(sendAsMember(order)));
    update({ isOrdering: false });
    // Only teachers were asked about the answer key, so a student's order may find no dialog to
    // close.
    const question = document.getElementById("downloadModalityModal");
    if (question) closeModal(question);
    setTimeout(() => showSuccessModal(failure ? notOrdered(failure) : ORDERED), BETWEEN_DIALOGS);
  }

  const actions: MoreActions = {
    assign: () => (isSignedIn ? void assign() : askToJoin()),
    customize(event) {
      if (isSignedIn) return;
      event.preventDefault();
      askToJoin();
    },
    chooseFormat() {
      if (!isSignedIn) askToJoin();
      else if (state().isChoosing) closeChoice();
      else openChoice();
    },
    order(format) {
      closeChoice();
      // The key is read inside the callback, when the teacher confirms. Read any earlier, it would
      // miss what they choose in the dialog.
      if (isStudent) send(format, "none");
      else showDownloadModal({ callBack: () => send(format, chosenKey()) });
    },
  };
  const show = placeIn(container);
  start((state) => show(moreOptions(state, actions)));
  // Only teachers need it. A tap that comes earlier waits for it.
  if (isSignedIn && !isStudent) afterPaint(() => void modalityAssignLibLoader().catch(() => {}));
}

const NO_CLASSES = { msg1: "Your classes could not be loaded.", msg2: "Please try again." };

const ORDERED = {
  msg1: "Your worksheet is being generated.",
  msg2: "We will email you when it is available for download.",
};
/**
 * Only "signed out" shows the failure's own message, since trying again wouldn't help there.
 */
const notOrdered = ({ reason, message }: RequestFailure) => ({
  msg1: "Your worksheet could not be generated.",
  msg2: reason === "signed out" ? message : "Please try again.",
});

/** What was chosen in the dialog about the answer key. */
const chosenKey = () =>
  document.querySelector<HTMLInputElement>("[name='download-choice']:checked")!.value as AnswerKey;
