/*
 * Draws two panels of learning resources, a panel of standards and the further options, from
 * made-up data. Each panel is made once at load and keeps its own place in its strip, while both
 * show the same resources and share `redraw`, which `sample` sets. Moving a strip stores the new
 * place and draws the whole sample again; the other actions do nothing.
 */
import type { LearningResource } from "../../../src/content/recommendations";
import { html } from "../../../src/platform/markup";
import { moreOptions } from "../../../src/resources/more/view";
import { columnsFitting, pausePanel } from "../../../src/resources/pause/view";
import { tilesFitting } from "../../../src/resources/recommended/state";
import { recommendedPanel } from "../../../src/resources/recommended/view";
import { standardSetOf, standardsPanel } from "../../../src/resources/standards/view";
import { makeStrip, startPlace } from "../../../src/resources/strip";

export const title = "Learning resources";

/**
 * A data URL needs no request. The drawing is percent-encoded because raw angle brackets and
 * percent signs have no place in a URL.
 */
const picture = (hue: number) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 100"><path fill="hsl(${hue} 45% 75%)" d="M0 0h160v100H0z"/><path fill="hsl(${hue} 45% 45%)" d="M0 80 60 30l40 35 20-15 40 35v15H0z"/></svg>`,
  )}`;

/**
 * The entries differ on purpose in what they leave out: some have no score, some no picture, and
 * one score has a fraction. Long and right-to-left titles are among them. The place in the list, 0
 * to 4, serves as `artifactID`.
 */
const resources = [
  { artifactType: "lesson", title: "The idea in ten minutes", coverImage: picture(30), assessmentScore: 92 },
  {
    artifactType: "lecture",
    title: "Slope, seen from a mountain bike",
    coverImage: picture(200),
    assessmentScore: 84,
  },
  {
    artifactType: "enrichment",
    title: "ميل المستقيم في الحياة اليومية: شرح كامل",
    coverImage: "/missing.png",
  },
  {
    artifactType: "rwa",
    title: "How steep may a ramp for a wheelchair be before it becomes dangerous to use?",
  },
  { artifactType: "simulationint", title: "Move the line", assessmentScore: 59.4 },
].map(
  (resource, id) => ({ ...resource, artifactID: id, handle: "", type: { name: "" } }) as LearningResource,
);

let redraw = () => {};

/**
 * Each call has a `place` of its own, so moving one strip leaves the other where it is. `view` and
 * `fitting` go together: the second tells the strip how many fit a given width.
 */
function panel(title: string, view: typeof recommendedPanel, fitting: (width: number) => number) {
  let place = startPlace;
  const move = (moved: typeof place) => {
    place = moved;
    redraw();
  };
  // The strip gets a getter, since `move` replaces `place`; a plain value would stay at the start.
  const strip = makeStrip({ place: () => place, move, fitting });
  // Runs at each drawing and reads `place` then. `related` is declared further down, which works
  // only because nothing reads it before the first drawing.
  return () =>
    view({ title, resources: { payload: resources }, place, related }, { strip, open() {}, repeat() {} });
}

const related = { kinds: [], total: 18, page: "#resources" };
const panels = [
  panel("Prepare before you practice", recommendedPanel, tilesFitting),
  panel("While your practice waits", pausePanel, columnsFitting),
];

const standard = { label: "8.EE.B.6", grades: ["8"], description: "" };
const practice = { encodedID: "", artifactID: "", testTitle: "", testPerma: "", testHandle: "" };
const teacher = {
  isSignedIn: true,
  isStudent: false,
  isAssigning: false,
  isChoosing: true,
  isOrdering: false,
};
const nothingYet = { assign() {}, customize() {}, chooseFormat() {}, order() {} };

/**
 * `redraw` is set before the panels are drawn, so that their strips call the right function from
 * the first move on.
 */
export function sample(draw: () => void) {
  redraw = draw;
  return html`<div class="stack">
    ${panels.map((panel) => html`<div>${panel()}</div>`)}
    ${standardsPanel(standardSetOf("MAT"), [standard], () => {})}
    ${moreOptions({ ...practice, ...teacher }, nothingYet)}
  </div>`;
}
