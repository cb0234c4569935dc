import { isMakersOwn } from "../assessment/owner";
import type { Test } from "../assessment/records";
import { announce, openingPage } from "../components/opening";
import { frameHost } from "../runtime/frame/host";
import { isLaunched } from "../runtime/launch";
import { leaveAlone, leaveFor } from "../runtime/leave";
import { shortTitle } from "../runtime/page-name";
import { attemptAddress, startAddress, wayBack } from "./links";
import { attemptOnSite } from "./quiz-page";
import { logViewedAttempts } from "./shared/events";
import { titleOf } from "./shared/facts";
import { wantsToUseTry } from "./shared/few-tries";
import { openNextTest } from "./shared/next/open";
import type { NextTest } from "./shared/next/state";
import { testOn } from "./state";
import { state, update } from "./store";

/** Asks first where few tries are left and this uses one. */
export async function startTest(): Promise<void> {
  const test = testOn(state())!;
  const mayStart = isMakersOwn(test) || (await wantsToUseTry(test));
  if (!mayStart || state().opening) return;
  openPlayer(test, titleOf(test), test.encodedIDs?.[0]);
}

export function startNext(): void {
  const { next } = state();
  openPlayer(next!, next!.title, next!.encodedID);
}

/** Shows the player's first picture here already, so that the next page follows without a break. */
function openPlayer(test: Test | NextTest, title: string, subject = ""): void {
  const { address: here, place, losesSession, member } = state();
  if (losesSession && !member && openAlone(test)) return;
  const address = startAddress(here, place, test);
  const opening = { title: shortTitle(title), subject };
  announce(address, opening);
  update({ opening: openingPage(opening) });
  scrollTo(0, 0);
  leaveFor(address);
}

/** In a window of its own, where browsers keep the session. Null where they open none. */
function openAlone(test: Test | NextTest): Window | null {
  const { address, place } = state();
  return open(startAddress({ ...address, isEmbed: false }, { ...place, isFramed: false }, test));
}

export function openNext(): void {
  const { address, place, next } = state();
  openNextTest(address, place, next!, location.href);
}

/** Opens the report of an attempt, by its place from the latest. */
export async function openAttempt(offset: number): Promise<void> {
  const { address } = state();
  const test = testOn(state())!;
  const isHosts = !address.isCoversheet && frameHost().setParentURL !== undefined;
  const target =
    isHosts && !isLaunched(address)
      ? attemptOnSite(test, offset)
      : attemptAddress({ ...address, isEmbed: address.isEmbed && !isHosts }, test._id, offset);
  await logViewedAttempts(address, test._id, address.attemptPageReferrer);
  const leave = isHosts ? leaveFor : leaveAlone;
  leave(await target);
}

export function tellOfPoint(): void {
  void logViewedAttempts(state().address, testOn(state())!._id, "review_attempts_click");
}

/** Leads back to where the page was opened from. */
export function goBack(): void {
  const { address, place, topic } = state();
  const target = wayBack(address, place, topic);
  if (target) leaveAlone(target);
}
