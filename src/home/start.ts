import type { Member } from "../assessment/member";
import { followMember } from "../assessment/same-member";
import { seasonOf } from "../assessment/season";
import { nothingThere } from "../components/outcome";
import { draw, html, nothing } from "../platform/markup";
import { phone } from "../platform/phone";
import { readAddress } from "../runtime/address/page-address";
import { useResponseCache } from "../runtime/cache/cache-hooks";
import { appLocalStorage } from "../shell/app-state";
import { showAssignments } from "./assignments";
import { launchAppView, loadPractice } from "./load-practice";
import { showSubjects } from "./subjects";

/** Screens that this page can hold, too. */
interface Others {
  showSummer(member: Member): Promise<void>;
}
let others: Others;

export function startHome(given: Others): void {
  others = given;
  useResponseCache();
  // The web site's pages have no phone to wait for.
  if (assessment_configs.isApp()) phone.ready(showHome);
  else showHome();
}

/** My Assignments where the address asks for them, else the subjects. */
function showHome(): void {
  // The page's own loader shows again.
  draw(nothing, document.body);
  loadPractice((member) => {
    // A page of the app is always loaded again.
    if (!assessment_configs.isApp()) followMember(member);
    const { assignmentPage, referrer } = readAddress().parameters;
    const { isOn, isEnrolled } = seasonOf(member);
    if (isOn && isEnrolled && !assignmentPage && referrer !== "myAssignmentPage") {
      appLocalStorage.setItem("practice-app-view", "dashboard");
      void others.showSummer(member).then(launchAppView);
      return;
    }
    const view = assignmentPage || referrer === "myAssignmentPage" ? "assignment" : "browse";
    // Whatever was asked for: the phone treats the summer challenge's dashboard in ways of its own.
    appLocalStorage.setItem("practice-app-view", view);
    if (view === "assignment") showAssignments(member);
    else showSubjects(member);
    launchAppView();
  }, showFailure);
}

function showFailure(): void {
  draw(
    html`<main class="page">
      <div role="alert">
        ${nothingThere({
          title: "We can't reach Zembra right now",
          text: "Check your connection, then try again.",
          wayOn: html`<button type="button" class="button" @click=${showHome}>Try again</button>`,
        })}
      </div>
    </main>`,
    document.body,
  );
}
