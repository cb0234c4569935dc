import { showSigninDialog } from "../../attempt/opening/sign-in";
import { readPlayerAddress } from "../../runtime/address/player-address";
import { resize } from "../../runtime/frame/frame-size";
import { frameHost } from "../../runtime/frame/host";
import { closeOverlays } from "../overlays";
import { player, update } from "../store";
import type { DialogId } from "./state";

/** A guest's attempt is over: they can keep its score with an account, or only look at it. */
export function openLimitedAttemptsModal(): void {
  const testType = readPlayerAddress(location.href).testType || player().run.testType;
  update({ run: { userSignedIn: false, testType } });
  if (testType === "practice") openAlone("limitedAttemptsModal");
  else askToSignIn();
}

function askToSignIn(): void {
  try {
    const host = frameHost();
    if (host.showSigninDialog) host.showSigninDialog();
    else showSigninDialog(location.href);
  } catch {
    // If the host can't show its dialog, the page stays as it is.
  }
}

/** Says that further practice needs an account. */
export function showSignUpDialog(): void {
  openAlone("signUpModal");
}

/** Opens the dialog in place of everything else. */
function openAlone(dialog: DialogId): void {
  closeOverlays();
  update({ screen: { page: null, hasHeader: false }, dialogs: { open: dialog } });
  resize({ modal: true });
}
