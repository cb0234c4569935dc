import { pageModal } from "../../runtime/dialogs/page-modal";

/** The page's one dialog for a sign-in, whichever module opens it. It may be in the page's own markup. */
export function signInModal(): HTMLElement {
  const modal = pageModal("sign-in-modal", "medium");
  if (modal.closest(".zembra-ui")) return modal;
  // Our looks hold only in there.
  const place = document.createElement("div");
  place.className = "zembra-ui";
  modal.classList.add("reveal-modal", "medium");
  place.append(modal);
  document.body.append(place);
  return modal;
}
