/*
 * Shows a button in the header that opens a greeting over the page, and records each opening and
 * closing. Button and overlay take turns: one has faded out before the other fades in. Once the
 * season is over, the markup goes and no listeners are added.
 */
import { recordEvent } from "../../analytics/record-event";
import { fade, find, listen, show } from "./elements";

declare global {
  // How the site's events name a page.
  var pageType: string | undefined;
  var pageSubType: string | undefined;
}

/**
 * Months count from zero: this is midnight, local time, at the start of 30 December, so that day
 * is already past the end.
 */
const END = new Date(2015, 11, 30);

/**
 * Types "a" and "b" give "a_b"; a subtype without a type is ignored and gives the fallback.
 */
const screenName = () =>
  [globalThis.pageType, globalThis.pageType && globalThis.pageSubType].filter(Boolean).join("_") ||
  "VDQ_PAGE_WITH_BANNER";

const tell = (action_type: string) =>
  recordEvent("VDQ_ACTION", {
    screen_name: screenName(),
    action_type,
    action_name: "christmas_banner",
  });

const button = () => find(".js-header-overlay");
const overlay = () => find("#overlay-container");

/** Shows season's greetings in the header, which open over the page. When the season is over, removes their markup. */
export function greet(now = new Date()): void {
  if (now > END) {
    button()?.parentElement?.remove();
    overlay()?.remove();
    find(".overlay-notify-header")?.parentElement?.remove();
    return;
  }
  if (!("orientation" in window)) {
    show(find(".notify-holder"), false);
    void fade(button(), true);
  }
  listen(".js-overlay-close", "click", close);
  listen(".js-header-overlay", "click", open);
}

async function close(): Promise<void> {
  tell("overlay_close");
  await fade(overlay(), false);
  await fade(button(), true);
}

async function open(): Promise<void> {
  tell("overlay_open");
  await fade(button(), false);
  await fade(overlay(), true);
}
