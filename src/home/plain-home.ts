import type { Member } from "../assessment/member";
import { seasonOf } from "../assessment/season";
import { nothingThere } from "../components/outcome";
import { draw, html, nothing } from "../platform/markup";
import { shell } from "../platform/phone";
import { readAddress } from "../runtime/address/page-address";
import { useResponseCache } from "../runtime/cache/cache-hooks";
import { type AppView, appLocalStorage } from "../shell/app-state";
import { appHeader } from "../shell/menu/header";
import { showAssignments } from "./assignments";
import { launchAppView, loadPractice } from "./load-practice";
import { showPractices } from "./practices";

const viewTitles: Record<AppView, string> = {
  browse: "Subjects",
  assignment: "My Assignments",
  enroll: "Korvella Dashboard",
  dashboard: "Korvella Dashboard",
  report2016: "Korvella Report",
  report2017: "Korvella Report",
};

export function startHome(): void {
  useResponseCache();
  // The web site's pages have no phone to wait for.
  if (assessment_configs.isApp()) shell.ready(showHome);
  else showHome();
}

/** Who is signed in, and which view the menu or a link asked for. */
function showHome(): void {
  // The page's own loader shows again.
  draw(nothing, document.body);
  loadPractice((member) => {
    const { assignmentPage, referrer } = readAddress().parameters;
    if (assignmentPage || referrer === "myAssignmentPage") {
      showAssignments(member);
      launchAppView();
      return;
    }
    draw(home(member), document.body);
    launchAppView();
    showPractices(document.getElementById("practices")!);
  }, showFailure);
}

function home(member: Member) {
  const { firstName, login, email } = member;
  return html`${appHeader({
    isHome: true,
    title: viewTitles[appLocalStorage.getItem("practice-app-view") || "browse"],
    member,
    assignments: appLocalStorage.getItem("totalIncompleteAssignment") || 0,
    challenge: seasonOf(member),
  })}
    <main class="page">
      <h1>Hello, ${firstName || login}!</h1>
      <p class="soft">You are signed in as ${email || login}.</p>
      <h2>Practice now</h2>
      <ul class="rows" id="practices"></ul>
    </main>`;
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
