import type { BrowserContext, Page } from "@playwright/test";
import type { RunningService } from "../local-service/server.ts";

/** The app's own pages open on the phone's origin, all others on that of the web site. */
export function openAppOnPhone(page: Page, { phone }: RunningService): void {
  const goto = page.goto.bind(page);
  page.goto = (address, options) => goto(ofApp.test(address) ? phone.address + address : address, options);
}

const ofApp = /^\/($|(index|login|account\.settings)\.html|ui\/(?!browse\/))/;

/** Sends the service's cookies from the app's pages, as a phone does: the browser would take them for another site's. */
export async function allowCookies(context: BrowserContext, app: RunningService): Promise<void> {
  const allowed = {
    permission: { name: "top-level-storage-access" },
    setting: "granted",
    origin: app.phone.address,
  } as const;
  // It holds as long as this session, which ends with the browser.
  const browser = await context.browser()!.newBrowserCDPSession();
  const { browserContextIds } = await browser.send("Target.getBrowserContexts");
  for (const browserContextId of browserContextIds) {
    for (const embeddedOrigin of [app.address, app.service.cdnAddress()])
      await browser.send("Browser.setPermission", { ...allowed, embeddedOrigin, browserContextId });
  }
}
