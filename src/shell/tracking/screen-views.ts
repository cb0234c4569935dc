import { SUMMER_PROGRAM } from "../../assessment/member/season";
import { phone } from "../../platform/phone";
import { withoutSecrets } from "../../platform/secrets";
import { settings } from "../../platform/settings";
import { getAppPlatform } from "../app-platform";
import { slots } from "../slots";
import { logAppADSEvent } from "./app-events";

interface ScreenProperties {
  isSC?: boolean;
  pageTitle?: string;
}

export function logScreenViewEventForApp(name: string, properties: ScreenProperties = {}): void {
  try {
    // Some names hold a link's address, which may hold secrets.
    const screenName = withoutSecrets(name);
    const platform = getAppPlatform();
    if (properties.isSC) slots.isSC = true;

    if (assessment_configs.isApp()) trackScreen(screenName, platform);
    else pushPageView(screenName, properties.pageTitle);

    if (globalThis.orvexjs) {
      const program = slots.isSC ? SUMMER_PROGRAM : "";
      logAppADSEvent("APP_SCREEN_VIEW", { program, screeen_name: screenName });
    }
  } catch (error) {
    console.log(`Exception logging screen view event: ${(error as Error).message}`);
  }
}

function trackScreen(screenName: string, platform: string): void {
  const { tracker } = phone;
  if (!tracker) {
    console.log("The phone has no analytics tracker.");
    return;
  }
  tracker.start(assessment_configs.APP_GA_TRACKER[`${platform}_tracker`] ?? "");
  if (slots.isSC) tracker.setDimension("1", SUMMER_PROGRAM);
  tracker.view(screenName);
}

function pushPageView(screenName: string, pageTitle = ""): void {
  const pageView = {
    event: "VirtualPageView",
    virtualPageURL: screenName,
    virtualPageTitle: pageTitle,
    isSC: slots.isSC,
  };
  try {
    globalThis.dataLayer ??= [];
    globalThis.dataLayer.push(pageView);
    console.log(pageView);
  } catch (error) {
    // The tag manager's own code runs inside this push.
    console.log(error);
  }
}

export function trackGoogleAdWordsConversion(): void {
  if (!assessment_configs.isProduction()) return;
  phone.adConversion?.report({ ...settings().AD_CONVERSION, value: "0.00", repeatable: false });
}

declare global {
  /** The list that the web site's tag manager reads. */
  var dataLayer: unknown[] | undefined;
}
