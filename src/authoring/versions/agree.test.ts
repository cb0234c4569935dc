/*
 * Runs agree in a browser, with its dialog and clicks on its buttons. The service and the page are
 * played by one shared object, now, which the tests change between clicks to see whether an
 * earlier choice still counts.
 */
import "../../../www/styles/main.css";
import { afterEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { outcomeOf } from "../../components/outcome";
import { RequestFailure } from "../../runtime/requests/fetch-reply";
import { agree } from "./agree";

const title = { what: "title", fields: ["title"] };

/** Two pages have changed a title that was "Lines". What it is now on either may change while the author chooses. */
const now = { here: "", there: "", isSignedIn: true };
/**
 * Both sides start out different from "Lines", so the title is in dispute from the first
 * comparison.
 */
const begin = () => {
  Object.assign(now, { here: "Slopes", there: "Planes", isSignedIn: true });
  return agree({
    async checkMember() {
      if (!now.isSignedIn) throw new RequestFailure("Somebody else is here.", "signed out");
    },
    read: async () => now.there,
    compare(stored) {
      const form = (title: string) => ({ title });
      const versions = { given: form("Lines"), now: form(stored), here: form(now.here) };
      return {
        parts: [title],
        versions: { ...versions, untouched: versions.given, unheard: [] },
        draw: () => ({ here: now.here, there: stored }),
      };
    },
  });
};
const keep = () => userEvent.click(page.getByRole("button", { name: "Keep what is here" }));
const take = () => userEvent.click(page.getByRole("button", { name: "Take the other one" }));
const seen = (text: string) => expect.element(page.getByRole("dialog").getByText(text)).toBeVisible();

// A test that fails halfway leaves its dialog open, and the next one would find two.
afterEach(() => {
  for (const dialog of document.querySelectorAll(".reveal-modal, .reveal-modal-bg")) dialog.remove();
});

test("nothing is kept over a version that its author hasn't seen, however often it changes", async () => {
  const agreement = begin();
  await seen("Planes");
  for (const there of ["Spheres", "Cubes"]) {
    now.there = there;
    // This gives up "Planes" while the service already has "Spheres", so the choice doesn't count
    // and the dialog returns.
    await keep();
    await seen(there);
  }
  await keep();
  expect(await agreement).toEqual({ stored: "Cubes", taken: [], disputed: [title] });
});

test("the other version is taken as it is by then, but not over what was written meanwhile", async () => {
  const agreement = begin();
  await seen("Planes");
  now.here = "Steep slopes";
  await take();
  await seen("Steep slopes");
  // Taking gives up what is here, still "Steep slopes", so a change over there doesn't void the
  // choice.
  now.there = "Spheres";
  await take();
  expect(await agreement).toEqual({ stored: "Spheres", taken: [title], disputed: [title] });
});

test("a choice doesn't count for somebody who has signed in meanwhile, and waits for its author", async () => {
  const agreement = outcomeOf(begin());
  await seen("Planes");
  now.isSignedIn = false;
  await keep();
  expect(await agreement).toMatchObject({ failure: { message: "Somebody else is here." } });
  // The choice outlived the failure and "Planes" is still what it gave up, so this ends without a
  // click.
  expect(await begin()).toEqual({ stored: "Planes", taken: [], disputed: [title] });
});
