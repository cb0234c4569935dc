import { withoutSecrets } from "../../platform/secrets";
import { settings } from "../../platform/settings";
import { shell } from "../../platform/shell";
import { davidiveDarHelper } from "../helper";

interface ScreenProperties {
  isSC?: boolean;
  pageTitle?: string;
}

function logScreenViewEventForApp(name: string, properties: ScreenProperties = {}): void {
  try {
    // Some names hold the address that a link leads to.
    const screenName = withoutSecrets(name);
    const platform = davidiveDarHelper.getAppPlatform();
    if (properties.isSC) davidiveDarHelper.isSC = true;

    if (globalThis.isApp?.()) trackScreen(screenName, platform);
    else pushPageView(screenName, properties.pageTitle);

    if (globalThis.orvexjs) {
      const program = davidiveDarHelper.isSC ? "korvella2017" : "";
      davidiveDarHelper.logAppADSEvent("APP_SCREEN_VIEW", { program, screeen_name: screenName });
    }
  } catch (error) {
    console.log(`Exception logging screen view event: ${(error as Error).message}`);
  }
}

function trackScreen(screenName: string, platform: string): void {
  const { tracker } = shell;
  if (!tracker) {
    console.log("The phone has no analytics tracker.");
    return;
  }
  tracker.start(assessment_configs.APP_GA_TRACKER[`${platform}_tracker`] ?? "");
  if (davidiveDarHelper.isSC) tracker.setDimension("1", "korvella2017");
  tracker.view(screenName);
}

function pushPageView(screenName: string, pageTitle = ""): void {
  const pageView = {
    event: "VirtualPageView",
    virtualPageURL: screenName,
    virtualPageTitle: pageTitle,
    isSC: davidiveDarHelper.isSC,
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

function trackGoogleAdWordsConversion(): void {
  if (!assessment_configs.isProduction()) return;
  shell.adConversion?.report({ ...settings().AD_CONVERSION, value: "0.00", repeatable: false });
}

const members = {
  /** The learner takes part in the summer challenge; once true, true for the page's life. */
  isSC: false,
  logScreenViewEventForApp,
  trackGoogleAdWordsConversion,
};
Object.assign(davidiveDarHelper, members);

type Members = typeof members;
declare module "../../runtime/ae" {
  interface DavidiveDarHelper extends Members {}
}
declare global {
  /** The list that the web site's tag manager reads. */
  var dataLayer: unknown[] | undefined;
}
