import type { Deployment } from "../platform/settings";

export const ERROR_CODES = {
  MAXIMUM_ATTEMPT_REACHED: 13026,
  MAXIMUM_TRIAL_ATTEMPT_REACHED: 13029,
  TEST_NOT_AVAILABLE: 14006,
  VARIABLE_RULE_ERROR: 16006,
  USER_NOT_LOGIN: 11009,
  PRACTICE_PAUSED: 14054,
  QUESTION_EXHAUSTED: 14009,
  NO_TEST_RESTART: 14024,
} as const;

export interface AssessmentConfigs {
  /** The attempt is processed on the device, from a bundle of question instances. */
  PROCESS_OFFLINE: boolean;
  ENABLE_CALYRA: boolean;
  CLIENTSIDE_EVALUATION: boolean;
  SECRET_KEY: string;
  AUTH_AES_SECRET_KEY: string;
  APP_MODE: boolean;
  ADAPTIVE: boolean;
  COVERSHEET_HOME: string;
  APP_NAME: string;
  appCode: string;
  VERSION: string;
  CDN_CACHE_ENDPOINT: string;
  CDN_API_VERSION: string;
  APP_GA_TRACKER: Record<string, string>;
  korvella: { goal_per_concept: number };
  ERROR_CODES: typeof ERROR_CODES;
  isAdaptive(): boolean;
  isApp(): boolean;
  iOS8FixIssue(): void;
  /** Used until the member's own dates are known; texts of the device's local time. */
  summerChallenge: { startDate: string; endDate: string };
  /** Seconds, as texts. */
  hintTimeRange: { lowerLimit: string; upperLmit: string };
  setAdaptive(adaptive: boolean): void;
  isProduction(): boolean;
  /** Both flags are set at run time, from the member's own challenge dates. */
  isSummerChallengeOn: boolean;
  isSummerChallengeOver: boolean;
  DB_schema?: { db_name: string; tables: string[] };
}

declare global {
  var API_SERVER_HOST: string;
  /** Base of all service calls; empty on the web, where they go to the page's own origin. */
  var API_SERVER_URL: string;
  var AUTH_SERVER_URL: string;
  var ADS_SERVER_API: string;
  var VDQ_CLIENT_ID: string;
  var ENABLE_CONSOLE_LOG: number;
  var webroot_url: string;
  var JSON_HOST: string;
  var APP_VERSION: number;
  var APP_DOWNLOAD_URL: { android: string; ios: string };
  /** Defined in the app only. */
  var isApp: (() => boolean) | undefined;
  var assessment_configs: AssessmentConfigs;
}

/** Sets the configuration globals from the deployment's settings: the first thing that a page does. */
export function configure(deployment: Deployment): AssessmentConfigs {
  const page = globalThis;
  page.API_SERVER_HOST = deployment.API_SERVER_HOST;
  page.API_SERVER_URL = "";
  page.ADS_SERVER_API = "/orvex/record/event";
  page.VDQ_CLIENT_ID = deployment.ANALYTICS_CLIENT_ID;
  page.AUTH_SERVER_URL = "";
  page.ENABLE_CONSOLE_LOG = 1;
  page.webroot_url = "/";
  page.JSON_HOST = "";

  const configs: AssessmentConfigs = {
    PROCESS_OFFLINE: false,
    ENABLE_CALYRA: false,
    CLIENTSIDE_EVALUATION: true,
    SECRET_KEY: deployment.SECRET_KEY,
    AUTH_AES_SECRET_KEY: deployment.AUTH_AES_SECRET_KEY,
    APP_MODE: deployment.APP_MODE,
    ADAPTIVE: true,
    COVERSHEET_HOME: "/coversheet/",
    APP_NAME: "davidiveDar",
    appCode: "zembraapp",
    VERSION: "3.8.0.251918w",
    CDN_CACHE_ENDPOINT: deployment.CDN_CACHE_ENDPOINT,
    CDN_API_VERSION: "20160901",
    APP_GA_TRACKER: deployment.APP_GA_TRACKER,
    korvella: { goal_per_concept: 7 },
    ERROR_CODES,
    isAdaptive: () => configs.ADAPTIVE,
    isApp: () => configs.APP_MODE,
    iOS8FixIssue() {
      if (navigator.userAgent) return;
      const userAgent = "Mozilla/5.0 (iPhone; CPU iPhone OS 8_0 like Mac OS X) AppleWebKit";
      Object.defineProperty(navigator, "userAgent", { get: () => userAgent, configurable: true });
    },
    summerChallenge: { startDate: "06/19/2017 00:00:00", endDate: "08/13/2017 00:00:00" },
    hintTimeRange: { lowerLimit: "30", upperLmit: "120" },
    setAdaptive(adaptive) {
      configs.ADAPTIVE = adaptive;
    },
    isProduction: () => page.API_SERVER_HOST !== "" && page.API_SERVER_HOST === deployment.PRODUCTION_HOST,
    isSummerChallengeOn: false,
    isSummerChallengeOver: false,
  };
  page.assessment_configs = configs;

  page.isApp = undefined;
  if (configs.isApp()) {
    const server = baseAddress(deployment.API_SERVER_HOST);
    page.API_SERVER_URL = server;
    page.AUTH_SERVER_URL = server;
    page.ADS_SERVER_API = `${server}/orvex/record/event`;
    page.webroot_url = `${server}/`;
    configs.COVERSHEET_HOME = "../../coversheet/index.html";
    configs.PROCESS_OFFLINE = true;
    configs.DB_schema = { db_name: "zembra_practice", tables: ["smart_cache"] };
    page.isApp = () => true;
  }

  page.APP_VERSION = 251918;
  page.APP_DOWNLOAD_URL = deployment.APP_DOWNLOAD_URL;
  reportUnset(deployment);
  return configs;
}

/** False also on a page without the configuration: the app's own pages all have it. */
export function isInApp(): boolean {
  return globalThis.assessment_configs?.isApp() ?? false;
}

/**
 * The base address for a setting that names a host or holds a whole base address. Empty when unset: the page's own
 * origin.
 */
export function baseAddress(host: string, scheme = "https:"): string {
  // After a bare "https://" a path's first folder would count as the host.
  if (!host || host.includes("://")) return host.replace(/\/+$/, "");
  return `${scheme}//${host}`;
}

function reportUnset(deployment: Deployment): void {
  if (deployment.APP_MODE && !deployment.API_SERVER_HOST) {
    console.info("settings.js: API_SERVER_HOST is not set, so the app reaches no service.");
  }
  const switchedOff = {
    SECRET_KEY: "answers and solutions can't be read",
    AUTH_AES_SECRET_KEY: "sign-in through the browser is refused",
    CACHE_PASSPHRASE: "enciphered replies are not cached while nobody is signed in",
    ANALYTICS_CLIENT_ID: "no analytics events are sent",
  };
  for (const [name, consequence] of Object.entries(switchedOff)) {
    if (!deployment[name as keyof typeof switchedOff])
      console.info(`settings.js: ${name} is not set, so ${consequence}.`);
  }
}
