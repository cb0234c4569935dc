/*
 * Gathers what the header and side menu of an assessment page need, hands it over in one call, and
 * then shows or hides the to-do counts. Its sign-out is a chain in which each step waits for the
 * one before: the service's success, the removal of the stored configuration, the forgetting of
 * replies, and last the change to the sign-in page.
 */
import { localStore } from "../../platform/storage";
import { ajax } from "../../runtime/requests/requests";
import { appLocalStorage } from "../app-state";
import { forgetReplies } from "../sign-in/session";
import { setUpHeader } from "./header";
import { onClick } from "./tap";

export interface AssessmentHeaderSettings {
  image?: string;
  name?: string;
  isSCOver?: boolean;
  isScEnrolled?: boolean;
}

/** Fills and wires the header and side menu of the details and report pages, in the app. */
export function initHeader({
  image,
  name = "",
  isSCOver = false,
  isScEnrolled = false,
}: AssessmentHeaderSettings) {
  const path = location.pathname.includes("ui/index.html") ? ".." : "../..";
  const { getItem } = appLocalStorage;
  // Read once, so `view` below keeps answering with this value even if the stored one changes
  // later.
  const view: string | false = getItem("practice-app-view");

  document.body.classList.add("practice-app-view");
  setUpHeader({
    path,
    picture: image || `${path}/img/user_icon_2.png`,
    name,
    isScOver: isSCOver,
    isScEnrolled,
    openers: ".welcome-menu",
    rootClass: "slide-left",
    listen: onClick,
    view: () => view,
    signOut: () => signOut(`${path}/login.html`),
  });

  // With nothing stored the comparison is false too, and the counts stay hidden.
  const hasAssignments = getItem("totalIncompleteAssignment") > 0;
  for (const count of document.querySelectorAll(".asmt-count-cont")) {
    count.classList.toggle("hide", !hasAssignments);
  }
}

function signOut(signInPage: string): void {
  ajax({
    url: `${API_SERVER_URL}/auth/signout`,
    success() {
      localStore.remove("davidive_dar_config");
      forgetReplies(() => {
        location.href = signInPage;
      });
    },
  });
}
