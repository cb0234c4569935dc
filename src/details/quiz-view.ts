import type { Test } from "../assessment/records";
import { attemptsGraph } from "../components/attempts-graph";
import { outcome } from "../components/outcome";
import { html, nothing } from "../platform/markup";
import { openAttempt, openNext, startNext, tellOfPoint } from "./actions";
import { loadTries } from "./loading";
import { countsOf } from "./shared/facts";
import type { DetailsState } from "./state";

/** How many questions there are, how often they may be tried, and in what time. */
export function countsPanel(test: Test) {
  const { questions, tries, minutes } = countsOf(test);
  return html`<dl class="counts">
    ${count(questions, questions === 1 ? "QUESTION" : "QUESTIONS")} ${count(tries || noLimit, "# TRIES")}
    ${count(minutes || noLimit, minutes === 0 ? "TIME LIMIT" : minutes > 1 ? "MINUTES TIME LIMIT" : "MINUTE TIME LIMIT")}
  </dl>`;
}

const noLimit = html`<span role="img" aria-label="no limit">∞</span>`;

const count = (number: unknown, label: string) =>
  html`<div>
    <dt class="label">${label}</dt>
    <dd>${number}</dd>
  </div>`;

export const practisedLine = ({ attemptsCount = 0 }: Test) =>
  attemptsCount > 0
    ? html`<p class="soft">// You've practiced this concept <b>${attemptsCount}</b> time(s).</p>`
    : html`<p class="soft">See how well you know this concept.</p>`;

export function lastTries({ tries }: DetailsState) {
  if (!tries) return nothing;
  return outcome(tries, {
    shape: "rows",
    repeat: loadTries,
    show: ({ shown, best }) => attemptsGraph({ tries: shown, best, open: openAttempt, pointed: tellOfPoint }),
  });
}

/** The way to the next test. On the site, the button starts it at once; in the app, its details come first. */
export function nextTest({ next }: DetailsState) {
  if (!next) return nothing;
  const isOnSite = !assessment_configs.isApp();
  return html`<div class="next">
    <button type="button" class="button morvelle nextConcept-button" @click=${isOnSite ? startNext : openNext}>
      Try Next Concept
    </button>
    <p>
      Next Concept:
      ${isOnSite ? html`<button type="button" class="link-button next-concept-title" dir="auto" @click=${openNext}>${next.title}</button>` : html`<b class="next-concept-title" dir="auto">${next.title}</b>`}
    </p>
  </div>`;
}
