// The ways from one page of the app to another.

import { PATIENCE, sendRequest } from "../../platform/http";
import { writeAddress } from "../../runtime/address/page-address";
import { pages } from "../../runtime/address/pages";
import { practiceLink } from "../../runtime/address/practice-links";
import type { Envelope } from "../../runtime/requests/envelope";
import { checkOfflineNetwork } from "../../runtime/requests/requests";
import { checkForNetwork } from "../notices/network";

export function openSignIn(): void {
  open(pages.signIn());
}

export function openHome(): void {
  open(pages.home());
}

/** My Assignments, on one of them when its id is given. */
export function openAssignments(id?: string | number): void {
  open(writeAddress(pages.home(), { parameters: { assignmentPage: true, assignmentId: id } }));
}

/** The details of a practice. */
export function openPractice(handle: string): void {
  open(practiceLink("detail", { handle }, { isPageView: true }));
}

/**
 * The details of a concept's practice; a link knows the concept's encoded id alone. Without network the person
 * is asked to try again, which loads the page anew: `keep` is to store the link for then.
 */
export function openPracticeOfConcept(encodedID: string, notFound: () => void, keep: () => void): void {
  const concept = encodeURIComponent(encodedID);
  sendRequest({
    url: `${API_SERVER_URL}/vbd/browse/modality/artifact/${concept}?termOnly=true&format=json`,
    dataType: "json",
    timeout: PATIENCE,
    success(reply?: Envelope<{ results?: { handle?: string }[] }>) {
      const handle = reply?.response?.results?.[0]?.handle;
      if (handle) openPractice(`${handle}-practice`);
      else notFound();
    },
    error(request, textStatus) {
      if (!checkOfflineNetwork(request, textStatus)) {
        notFound();
        return;
      }
      keep();
      checkForNetwork(true);
    },
  });
}

function open(address: string): void {
  // Nobody returns to the start or the sign-in page: the one leads away again, the other signs them out.
  if (document.querySelector("#appIndexPage, #landing-screen")) location.replace(address);
  else location.assign(address);
}
