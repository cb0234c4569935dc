import { openModal } from "../../platform/windows/modal";
import { checkNetworkError } from "../requests/network";
import { installNetworkErrorModal } from "../requests/network-error";

/** Says that the page couldn't be loaded, with a button that tries again. */
export function showNetworkMessage(): void {
  document.getElementById("loading")?.remove();
  if (assessment_configs.isApp()) checkNetworkError(true);
  else openModal(document.getElementById("networkErrorMessage") ?? installNetworkErrorModal());
}
