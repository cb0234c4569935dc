/*
 * Checks the small tiles of a paused practice in both of their uses: as a panel that
 * `showRecommended` draws and scrolls, and as loose elements for the diagnostic. The first needs a
 * prepared reply and a container with a real width, the second is handed its reply directly.
 */
import "../../../www/styles/main.css";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { answerNext } from "../../../tests/setup/service";
import { ae } from "../../runtime/ae";
import { showRecommended } from "../panel";
import { renderPauseModality } from "./diagnostic";

/**
 * A score of 59.2 tells the roundings apart: the pause tiles round up to 60, where the nearest
 * whole number would be 59.
 */
const modalities = ["one", "two", "three", "four", "five"].map((title) => ({
  artifactID: title,
  artifactType: "lesson",
  handle: title,
  title,
  type: { name: "lesson" },
  domain: { encodedID: "MAT.ALG.130", handle: "Lines", branchInfo: { handle: "Algebra" } },
  assessmentScore: 59.2,
}));
const container = document.createElement("div");

beforeEach(() => document.body.append(container));
// The diagnostic is shared by the whole page, so it is cleared for the next test.
afterEach(() => {
  container.remove();
  ae.views.diagnosticTest = undefined;
});

// Five tiles in pairs make ceil(5 / 2) = 3 columns. At 600 pixels two columns fit, at 360 one
// tile, which gives five dots.
test.each([
  ["three columns, of which two are seen", 600, 0],
  ["one tile at a time, with dots", 360, 5],
])("five resources at a pause: %s", async (_, width, dots) => {
  container.style.width = `${width}px`;
  await answerNext("/vbd/get/recommendations", { response: { modalities } });
  await new Promise<void>((drawn) =>
    showRecommended(container, { encodedID: "MAT.ALG.130", instanceID: 1, isPause: true, drawn }),
  );
  await expect.poll(() => container.querySelectorAll(".dot").length).toBe(dots);
  expect(container.querySelector(".percentScore")!.textContent).toBe("60%");
  // One press reaches the end either way: the last dot jumps there, and with two of three columns
  // in sight the next place is the last.
  const control = container.querySelector<HTMLElement>(dots ? ".dot:last-of-type" : ".slide-arrow.next")!;
  control.click();
  const row = container.querySelector(".tile-strip")!;
  await expect.poll(() => row.scrollLeft + row.clientWidth).toBeGreaterThan(row.scrollWidth - 2);
});

test("the diagnostic gets its tiles in order, and hears once of the one that is opened", () => {
  const recommendationDoneCallback = vi.fn();
  ae.views.diagnosticTest = { recommendationDoneCallback, reloadRecommendationModal() {} } as any;
  const reply = { responseHeader: { status: 0 }, response: { modalities } };
  const tiles = renderPauseModality(reply, { instanceID: "diagnostic" })!;
  expect(tiles.map((tile) => tile.querySelector(".title")!.textContent)).toEqual(
    modalities.map(({ title }) => title),
  );
  // The second press follows at once and is ignored, so the callback gets the pressed element a
  // single time.
  const press = () => tiles[1]!.querySelector("button")!.click();
  press();
  press();
  expect(recommendationDoneCallback.mock.calls).toEqual([[{ elem: tiles[1] }]]);
});
