/*
 * Runs a small store and a drawn `outcome` through two failed requests and a good one, pressing
 * "Try again" after each failure.
 */
import { expect, test } from "vitest";
import { draw, html } from "../platform/markup";
import { store } from "../platform/store";
import { RequestFailure } from "../runtime/requests/fetch-reply";
import { type Outcome, outcome, outcomeOf } from "./outcome";

test("what failed can be asked for again, by keyboard too", async () => {
  const lost = new RequestFailure("No connection", "lost");
  const fail = () => Promise.reject(lost);
  // One reply for the first load and one for each of the two presses; the third brings the list.
  const replies = [fail, fail, async () => ["Slope"]];
  const { update, start } = store<{ concepts: Outcome<string[]> }>({ concepts: "waiting" });
  const load = async () => {
    update({ concepts: "waiting" });
    update({ concepts: await outcomeOf(replies.shift()!()) });
  };
  const page = document.body.appendChild(document.createElement("main"));
  const show = (concepts: string[]) => html`<ul>${concepts.map((concept) => html`<li>${concept}</li>`)}</ul>`;
  start(({ concepts }) => draw(outcome(concepts, { show, repeat: load }), page));

  load();
  for (const _ of [1, 2]) {
    await expect.poll(() => page.textContent).toContain("No connection");
    const button = page.querySelector("button")!;
    button.focus();
    button.click();
    // Checked without waiting: `load` sets "waiting" before its first await, so the button must be
    // gone once the click returns.
    expect(page.querySelector("button")).toBeNull();
    // The focus has moved to the surrounding element, which stays from failure to waiting.
    expect(page.contains(document.activeElement)).toBe(true);
  }
  await expect.poll(() => page.querySelector("li")?.textContent).toBe("Slope");
  page.remove();
});
