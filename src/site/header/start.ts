/*
 * Starts the dropdowns and the header, connects the sign-in controls, and then announces that the
 * page is ready. The event comes after these listeners are in place. Last, any experiment
 * variations found at that moment are passed on as configuration.
 */
import { pageReturn } from "../sign-in/addresses";
import type { showLoginDialogue } from "../sign-in/pop-up";
import type { Util } from "../util/util";
import { find, listen } from "./elements";
import { startDropdowns } from "./menus";
import type { navigation } from "./navigation";
import { isSideNavigationShown, SLIDE } from "./side-navigation";

/** Starts what all pages of the site have in common. */
export function startSitePage(
  header: ReturnType<typeof navigation>,
  signIn: { showLoginDialogue: typeof showLoginDialogue },
  util: Util,
): void {
  startDropdowns();
  header.init();
  // The address to return to is worked out at each opening, not once at the start.
  const open = () => signIn.showLoginDialogue({ returnTo: pageReturn() });
  listen(".js-sign-in", "click", (event) => {
    event.preventDefault();
    if (!isSideNavigationShown()) open();
    else {
      find("#side-reveal-icon")?.click();
      // The icon's click has already set the closing timer of equal length, so the menu is put
      // away before the dialogue opens.
      setTimeout(open, SLIDE);
    }
  });
  document.dispatchEvent(new Event("mainReady", { bubbles: true }));

  const variations = util.deepLookup("optimizely.data.state.variationNamesMap", globalThis);
  if (variations) {
    const optimizelyState = util.optimizelyStateToOrvexString(variations);
    globalThis.orvexjs?.set("config", { mixins: { optimizelyState } }, true);
  }
}
