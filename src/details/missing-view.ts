/*
 * Builds what the details page shows when it has no test or report to offer. A failed request goes
 * to notAvailable, and a page found without content goes to nothingToShow. Both end in a button
 * that leads on, as far as there is somewhere to go.
 */
import { nothingThere } from "../components/outcome";
import { html, nothing } from "../platform/markup";
import { pages } from "../runtime/address/pages";
import { ERROR_CODES } from "../runtime/config";
import type { RequestFailure } from "../runtime/requests/fetch-reply";
import { goBack } from "./actions";
import { signInAddress, wayBack } from "./links";
import type { Found } from "./report/load";
import type { DetailsState } from "./state";

/** Says that a test isn't available, where trying again wouldn't help. */
export function notAvailable({ status, response }: RequestFailure, state: DetailsState) {
  // For an unknown test, the service's own message says the same as the text below.
  const reason = status === ERROR_CODES.TEST_NOT_AVAILABLE ? "" : response?.message;
  return html`<div role="alert">
    ${nothingThere({
      icon: "notice",
      title: "This practice is not available",
      text: reason || "It may have moved, or the link may be incomplete.",
      wayOn: backButton(state),
    })}
  </div>`;
}

export function nothingToShow(found: Found, state: DetailsState) {
  // Handled before the way back is worked out, since signing in is the one step offered here.
  if (found.page === "for members") {
    const wayOn = html`<a class="button" href=${signInAddress()}>Sign In</a>`;
    return nothingThere({ icon: "notice", text: "Please login to start practice", wayOn });
  }
  const wayOn = backButton(state);
  if (found.page === "not yours") {
    const text = "This report belongs to somebody else. Sign in as that person to see it.";
    // A visitor without a way back gets the link to the subjects, but not inside a frame, where it
    // would open within the page around.
    return nothingThere({
      icon: "notice",
      title: "This isn't your report",
      text,
      wayOn: wayOn === nothing && !state.place.isFramed ? toSubjects : wayOn,
    });
  }
  // Any other kind of page ends in the text about a quiz without questions, so a new kind needs
  // its own case above.
  return found.page === "no attempts"
    ? nothingThere({ icon: "exercise", text: found.text, wayOn })
    : nothingThere({
        icon: "notice",
        title: "Error",
        text: "This quiz has no questions associated with it.",
        wayOn,
      });
}

/** For visitors who have followed a link that names no way back. */
const toSubjects = html`<a class="button" href=${pages.browse()}>See all subjects</a>`;

/**
 * The address serves just as a check here; goBack does the leaving. The result must be nothing
 * itself, as nothingToShow compares with it.
 */
const backButton = ({ address, place }: DetailsState) =>
  wayBack(address, place)
    ? html`<button type="button" class="button" @click=${goBack}>Go back</button>`
    : nothing;
