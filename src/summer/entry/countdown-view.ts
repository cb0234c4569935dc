/*
 * Draws the waiting page for a member who has joined before the start date. The time left is
 * worked out anew from `entry.now` at each drawing, so the figures move only when that state
 * changes. Below the counter the page splits: the app gets subjects to practice meanwhile, while
 * the site gets links to reports, to browsing, to invitations and to the app stores. Nothing here
 * holds state of its own; buttons call actions.
 */
import { branchEncodedID } from "../../content/catalogue";
import { html, nothing } from "../../platform/markup";
import { settings } from "../../platform/settings";
import { pages } from "../../runtime/address/pages";
import { allSubjects } from "../../subjects/start/view";
import { hostAddress, isCoachesPage, openOnSite } from "../host";
import { friends } from "../pictures";
import type { SummerState } from "../state";
import { reportLink } from "./about-view";
import { invite, openLastReport, practiceMeanwhile } from "./actions";
import { inviteOthers } from "./invitation-view";
import { remainingTime } from "./state";
import "./entry.css";

/**
 * Matched by position with the parts of `remainingTime`, so the order must stay days, hours,
 * minutes, seconds.
 */
const units = ["DAYS", "HOURS", "MINUTES", "SECONDS"];

/** For learners who have joined before the challenge begins. */
export function countdownView(state: SummerState) {
  const { member, entry } = state;
  const start = Date.parse(member.summerChallenge?.scStartDate ?? "");
  // With 792306 seconds left this is "09:04:05:06", which the template splits at the colons into
  // 09 DAYS, 04 HOURS, 05 MINUTES and 06 SECONDS. Once the start has passed, the difference is
  // held at zero.
  const remaining = remainingTime(start, entry.now);
  return html`<section class="countdown">
    <div class="banner">
      ${friends}
      ${
        isCoachesPage(member)
          ? html`<h1 tabindex="-1">Thank you for signing up, coach!</h1>`
          : html`<h1 tabindex="-1"><bdi>${member.firstName || member.login}</bdi>,<br />you're in!</h1>
              <p>Thank you for signing up.</p>`
      }
      <div id="summerCounter" role="timer" aria-label=${remaining}>
        ${remaining.split(":").map((figure, place) => html`<span><b>${figure}</b> <small>${units[place]}</small></span>`)}
      </div>
      <p><b>Until Korvella begins!</b></p>
      <p>We'll send you a reminder as the start date nears.</p>
    </div>
    ${assessment_configs.isApp() ? subjects(state) : elsewhere(state)}
  </section>`;
}

function subjects({ isWide, member }: SummerState) {
  const report = member.summerChallenge?.prevYear
    ? reportLink("View your Korvella 2016 final report", openLastReport)
    : nothing;
  // A narrow screen gets one button, which calls `practiceMeanwhile` without a subject; the wide
  // one passes the encoded ID of the chosen branch.
  if (!isWide) {
    return html`${report}<div class="meanwhile">
      <p>Until then, practice any of your subjects with the Zembra app.</p>
      <button type="button" class="button wide" @click=${() => practiceMeanwhile()}>View subjects</button>
    </div>`;
  }
  return html`${report}<div class="meanwhile">
    <p>In the meantime, practice any of your subjects.</p>
    ${allSubjects({
      isWide,
      tileOf: (branch) => ({
        name: branch.name,
        encodedID: branchEncodedID(branch),
        open: () => practiceMeanwhile(branchEncodedID(branch)),
      }),
      openGroup() {},
    })}
  </div>`;
}

function elsewhere({ member, invitations }: SummerState) {
  // The empty object stands in for a member without challenge data, as destructuring undefined
  // would throw.
  const { prevYear } = member.summerChallenge ?? {};
  const { ios, android } = settings().APP_DOWNLOAD_URL;
  // Last year's students decide first: with at least one, the link leads to the coach's report. An
  // empty `myStudents` has length 0 and falls through to the member's own report. The invitation
  // form replaces its button as soon as the step is no longer "closed", so it also stays to show
  // that an invitation was sent.
  return html`<div class="meanwhile">
    <p>In the meantime...</p>
    ${
      prevYear?.myStudents?.length
        ? reportLink("View your Korvella Coach 2016 final report", () => openOnSite("/summer/coach/2016"))
        : prevYear
          ? reportLink("View your Korvella 2016 final report", openLastReport)
          : nothing
    }
    <a class="button wide" target="_top" href="${pages.browse()}?backUrl=${hostAddress()}">Keep learning on Zembra</a>
    ${
      invitations.step === "closed"
        ? html`<p><button type="button" class="button dusty-grey" @click=${invite.open}>Invite Others</button></p>`
        : inviteOthers()
    }
    <p>Download our mobile app</p>
    <p class="buttons">
      <a class="button small dusty-grey" target="_blank" rel="noopener" href=${ios}>Download on the app store</a>
      <a class="button small dusty-grey" target="_blank" rel="noopener" href=${android}>Android app on Google Play</a>
    </p>
  </div>`;
}
