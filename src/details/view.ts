/*
 * Draws the details page of a practice or quiz from a `DetailsState`. `detailsPage` shows either
 * the player's opening picture or a header and a main part; `main` sorts out what has been found
 * so far, and `content` separates a test from everything else that may be found. Clicks and late
 * results go back through `startTest`, `load` and `update`, so the functions here only read the
 * state.
 */
import type { Test } from "../assessment/records";
import { appBanner } from "../components/app-banner";
import { announced } from "../components/opening";
import { outcome } from "../components/outcome";
import { html, nothing } from "../platform/markup";
import { shortTitle } from "../runtime/page-name";
import { knownAssignments } from "../shell/assignment-count";
import { appHeader } from "../shell/menu/header";
import { goBack, startTest } from "./actions";
import { goalPanel } from "./goal-view";
import { wayBack } from "./links";
import { load } from "./loading";
import { notAvailable, nothingToShow } from "./missing-view";
import { openingCard } from "./opening";
import { countsPanel, lastTries, nextTest, practisedLine } from "./quiz-view";
import type { Found } from "./report/load";
import { around } from "./shared/around-view";
import { countsOf, isAdaptive, titleOf, triesLeft } from "./shared/facts";
import { isFullPage, isOnSite } from "./shared/place";
import { type DetailsState, testOn } from "./state";
import { update } from "./store";
import "../subjects/look/look.css";
import { assignmentNotice, turnInToPlatform } from "./shared/turn-in";
import "./card.css";
import "./details.css";

export function detailsPage(state: DetailsState) {
  if (state.opening) return html`${state.opening}`;
  return html`${header(state)}
    <main class="page details">
      ${main(state)}
    </main>`;
}

function main(state: DetailsState) {
  const { found } = state;
  // This test has to come first: "waiting" is a plain string, and the `in` operator below would
  // throw on it.
  if (found === "waiting") return html`${awaited}`;
  // Trying again wouldn't help: the test doesn't exist, or isn't the visitor's.
  if ("failure" in found && found.failure.reason === "refused") return notAvailable(found.failure, state);
  return outcome(found, { repeat: load, show: (found) => content(found, state) });
}

/** The page's own header; as a part of another page, it is left out. */
function header(state: DetailsState) {
  const { address, place, member } = state;
  const back = wayBack(address, place);
  // The header is dropped only if all three hold: not in the app, not a full page, and no way
  // back. A way back alone is enough to keep it, since its button sits there.
  if (!assessment_configs.isApp() && !isFullPage(address, place) && !back) return nothing;
  // `testOn` gives nothing until the details have loaded, so the title is empty while the page
  // waits.
  const test = testOn(state);
  return appHeader({
    title: test ? shortTitle(titleOf(test)) : "",
    back: back ? goBack : null,
    member,
    assignments: knownAssignments(),
  });
}

/** The card that the page has opened with. It stays until there is more to show. */
const awaited = openingCard(announced());

const content = (found: Found, state: DetailsState) =>
  found.page === "details" ? details(found.info.test, state) : nothingToShow(found, state);

function details(test: Test, state: DetailsState) {
  const title = shortTitle(titleOf(test));
  const goesByGoal = isAdaptive(test);
  // Changes no field. The number of assignments is kept outside the state, and the header asks for
  // it anew with each drawing.
  const redraw = () => update({});
  return html`<article data-subject=${test.encodedIDs?.[0] ?? nothing}>
    <header>
      <span class="subject-picture"></span>
      <h1 id="testTitle" dir="auto">${title}</h1>
    </header>
    <div class="about">
      ${goesByGoal ? goalPanel(test, state) : [practisedLine(test), countsPanel(test)]}
      ${startButton(test, state, goesByGoal)}
      ${goesByGoal ? nothing : [lastTries(state), nextTest(state)]}
    </div>
    </article>
    ${
      // Below the start button, which must not move when the notice appears.
      assignmentNotice(state, test, redraw)
    }
    ${isOnSite(state) ? appBanner(redraw) : nothing}
    ${test.attemptsCount ? turnInToPlatform(state, test, { showHeader: true, tryAgainHandler: startTest }) : nothing}
    ${around(test, state, {
      prompt: "Prepare before you practice",
      found: (topic) => update({ topic }),
      has: { resources: goesByGoal, standards: goesByGoal, options: true },
      isStudent: false,
    })}`;
}

function startButton(test: Test, { place, tries }: DetailsState, goesByGoal: boolean) {
  // Only quizzes are checked for questions, and a quiz without them says so even if its tries are
  // used up as well.
  if (!goesByGoal && countsOf(test).questions === 0)
    return html`<p class="soft">This quiz has no questions associated with it.</p>`;
  if (triesLeft(test) === 0) return html`<p class="soft">You have exhausted all attempts for this quiz.</p>`;
  // The first match wins: a teacher reads "Preview" even on a practice, and an unfinished quiz
  // with earlier tries reads "Continue", not "Try Again". `tries` is null when there are none to
  // show; any other value, "waiting" included, counts as having tried.
  const label = place.isTeachers
    ? "Preview"
    : goesByGoal
      ? "Start practicing"
      : test.goesOn
        ? "Continue"
        : tries
          ? "Try Again"
          : "Start";
  return html`<div class="start">
    <button type="button" class="button wide takePractice" @click=${startTest}>
      ${label === "Try Again" ? html`<span class="icon icon-retry"></span>` : nothing}${label}
    </button>
  </div>`;
}
