/*
 * Draws the final report of one summer, 2016 or 2017, from `state.report`. `reportView` sets the
 * frame and hands the request's outcome on; once the report is there, `content` chooses between a
 * greeting for those who stayed away and the full figures. Both end with `wayOn` and `links`,
 * which depend on the season, on the surrounding site and on whether a student's report is being
 * read. Clicks go to the actions, whose changes to the state bring the next drawing.
 */
import { seasonOf } from "../../assessment/member/season";
import { outcome } from "../../components/outcome";
import { scoreRing } from "../../components/ring";
import type { SummerFinalReport } from "../../content/summer";
import { html, nothing } from "../../platform/markup";
import { hostFrame } from "../../shell/host-frame";
import { hostAddress } from "../host";
import { friends, starShape } from "../pictures";
import type { SummerState } from "../state";
import { tryAgain } from "../try-again";
import {
  explain,
  hideExplanation,
  openChallenge,
  openReport,
  openStudents,
  openSubjectsHome,
} from "./actions";
import { counted, type PractisedSubject, subjectsOf, takenPart } from "./state";
import "./final-report.css";

/**
 * Keyed by the same strings as `year` in the state, so a further year needs an entry in both
 * groups.
 */
const messages = {
  tookPart: {
    2016: html`congratulations for completing the Korvella 2016 program<br />
      and for keeping your brain healthy and happy last summer.`,
    2017: html`congratulations for your dedication to Korvella this summer.<br />
      Your brain is ready for any challenge this school year brings!`,
  },
  stayedAway: {
    2016: html`You didn't practice in the summer of 2016 but don't worry,<br />
      we've got more opportunities for you to flex your brain.<br />
      Practice anytime, anywhere with Zembra.`,
    2017: "Looks like, you didn't practice in the summer of 2017.",
  },
};

/** The report of a summer, for the member or their coach. */
export function reportView(state: SummerState) {
  const { year, found } = state.report;
  // A click on a ring reaches its own button first and then this handler. `hideExplanation` passes
  // over clicks inside ".pie"; otherwise it would close at once what `explain` has just opened.
  return html`<div class="final-report" @click=${hideExplanation}>
    ${
      state.student
        ? nothing
        : html`<div class="banner grf-plc-holder-report">
            ${friends}
            <h1 tabindex="-1">Korvella ${year} Final Report</h1>
          </div>`
    }
    ${outcome(found, { show: (found) => content(state, found), repeat: tryAgain(found, () => openReport(year)) })}
  </div>`;
}

function content(state: SummerState, found: SummerFinalReport) {
  const { year, explained } = state.report;
  // Null also when a report exists but counts no day of practice, so the figures below always
  // belong to at least one day.
  const report = takenPart(found);
  if (!report) {
    return html`<div class="report-container-unregistered">
      <p class="greeting">${messages.stayedAway[year]}</p>
      ${star(false)} ${wayOn(state, false)} ${links(state, "Go back to Korvella 2017")}
    </div>`;
  }
  const { noOfDaysPracticed: days, noOfGoalHit: goals, totalTimeSpent: minutes } = report;
  const subjects = subjectsOf(report);
  // The star is golden from the first daily goal on. Someone with 3 days and 0 goals gets the full
  // report with a plain star, and for 2016 reads "3 days" and "0 times". The list of subjects is
  // left out with its heading when it would be empty.
  return html`<div class="report-container">
    <p class="greeting"><bdi>${report.userFirstName}</bdi>,&nbsp;${messages.tookPart[year]}</p>
    ${star(goals > 0)}
    <p class="goals">
      ${
        year === "2016"
          ? html`You practiced a total of <b>${days}</b> ${counted(days, "day")} and hit your daily goal
              <b>${goals}</b> ${counted(goals, "time")}.`
          : html`You hit your daily practice goal<br />a total of <b>${goals}</b> ${counted(goals, "time")} this year.`
      }
    </p>
    <dl class="figures">
      ${figure("CORRECT", report.totalCorrectAnswers)} ${figure("BEST STREAK", `${report.bestStreak}x`)}
      ${figure("TIME SPENT", html`${minutes}&nbsp;<small>${counted(minutes, "min")}</small>`)}
    </dl>
    ${
      subjects.length > 0
        ? html`<h2>Subjects and Concepts Practiced</h2>
            <ul class="concepts-list">${subjects.map((subject) => subjectView(subject, explained))}</ul>`
        : nothing
    }
    ${wayOn(state, true)} ${links(state, "Go to Korvella 2017")}
  </div>`;
}

const star = (isGolden: boolean) =>
  html`<svg class="star-logo-holder ${isGolden ? "yellow" : ""}" viewBox="0 0 100 96" aria-hidden="true">${starShape}</svg>`;

const figure = (name: string, value: unknown) =>
  html`<div class="card"><dt>${name}</dt><dd>${value}</dd></div>`;

function subjectView({ name, concepts, score }: PractisedSubject, explained: string) {
  // The shown name serves as the key: `explain` stores it, and a second click on the same ring
  // clears it. As the state holds one name, opening another subject's explanation closes the
  // first.
  const isExplained = name === explained;
  return html`<li class="card">
    <button type="button" class="pie" aria-expanded=${isExplained} @click=${() => explain(name)}>
      ${scoreRing(score, { classes: "pie-container" })}
      <span class="unseen">average score in ${name}</span>
    </button>
    <div>
      <h3 dir="auto">${name}</h3>
      ${
        isExplained
          ? html`<p class="tooltip" role="status">This is the average score of your practice attempts.</p>`
          : nothing
      }
      <ul>${concepts.map((concept) => html`<li><bdi>${concept}</bdi></li>`)}</ul>
    </div>
  </li>`;
}

/** How the member can go on, where it isn't a coach who reads. */
function wayOn(state: SummerState, tookPart: boolean) {
  const { year } = state.report;
  const { isEnrolled, isOver } = seasonOf(state.member);
  const isHosted = hostFrame() !== null;
  // A page outside the site's frame has no invitation to show, whatever the season.
  const isInvited = isHosted && !isEnrolled;
  // Signing up also needs a season that isn't over. For a hosted member who isn't enrolled,
  // `isOver` alone decides whether the button appears.
  const maySignUp = isInvited && !isOver;
  const signUp = maySignUp
    ? html`<button type="button" class="button wide start-prc-btn" @click=${openChallenge}>Sign up for Korvella 2017</button>`
    : nothing;
  // Grey when the sign-up button stands beside it, so that only one of the two stands out.
  const goOn = (text: string) =>
    html`<button type="button" class="button wide start-prc-btn-continue ${maySignUp ? "dusty-grey" : ""}" @click=${openSubjectsHome}>${text}</button>`;
  // Only those who took part in 2016 get both buttons together. Everyone else, including those who
  // stayed away in 2016, goes on below.
  if (tookPart && year === "2016") {
    return html`<footer class="continue-footer">
      ${isInvited ? html`<p class="continue-msg">Join us again this summer!</p>` : nothing} ${signUp}
      ${goOn("Continue learning on Zembra")}
    </footer>`;
  }
  const text = tookPart
    ? html`Keep the good work and continue <br />practicing every day!`
    : html`Don't worry, it's never too late to get started.<br />Practice using Zembra throughout the school year to
        strengthen your brain!`;
  // Here the two ways exclude each other: the subjects are offered only where signing up isn't,
  // and not while a student's report is read.
  return html`<footer class="continue-footer">
    ${signUp}
    ${
      maySignUp || state.student
        ? nothing
        : html`<div class="sc-subject-selection"><p>${text}</p>${goOn("View subjects")}</div>`
    }
  </footer>`;
}

function links({ report: { year }, student }: SummerState, text: string) {
  if (student) return nothing;
  // Looks at the address of the site's page, as this one may be in a frame. "?coachReport=true"
  // and "&coachReport=true" match, but a longer name that merely ends in "coachReport" doesn't.
  // The way back to the students then takes precedence over the 2016 link, for either year.
  if (/[?&]coachReport=true/.test(hostAddress())) {
    return html`<p class="ways"><button type="button" class="link-button back-to-coach" @click=${openStudents}>back</button></p>`;
  }
  return year === "2016"
    ? html`<p class="ways"><button type="button" class="link-button back-to-SC17" @click=${openChallenge}>${text}</button></p>`
    : nothing;
}
