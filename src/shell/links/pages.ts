// The ways from one page of the app to another.

import { PATIENCE, sendRequest } from "../../platform/http";
import { shell } from "../../platform/phone";
import { writeAddress } from "../../runtime/address/page-address";
import type { Envelope } from "../../runtime/requests/envelope";
import { checkOfflineNetwork } from "../../runtime/requests/requests";
import { checkForNetwork } from "../notices/network";

export function openSignIn(): void {
  open("login.html");
}

const home = "ui/davidivedar/index.html";

export function openHome(): void {
  open(home);
}

/** My Assignments, on one of them when its id is given. */
export function openAssignments(id?: string): void {
  open(writeAddress(home, { parameters: { assignmentPage: true, assignmentId: id } }));
}

/** The details of a practice. */
export function openPractice(handle: string): void {
  const route = `test/detail/practice/${handle}`;
  open(writeAddress("ui/index.html", { route, parameters: { isPageView: true } }));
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
    success(reply: Envelope<{ results?: { handle?: string }[] }> | null) {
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

function open(page: string): void {
  const address = shell.installedFile(page);
  // Nobody returns to the start or the sign-in page: the one leads away again, the other signs them out.
  if (document.querySelector("#appIndexPage, #landing-screen")) location.replace(address);
  else location.assign(address);
}
