/*
 * Builds the deployment values that the pages read from settings.js while the local service runs.
 * LocalService passes in its own address, that of its CDN host and the app mode, then writes the
 * result out as JSON, so only values that survive JSON belong here. The keys are exported apart
 * and spread in, so that code importing them holds the same ones as the pages.
 */
import type { Deployment } from "../src/platform/settings.ts";

/** With these the local service enciphers; they protect sample data alone. */
export const sampleKeys = {
  SECRET_KEY: "665126b6a17ef18d37d75687b1a57b2a86b5d270d3b776cec07f521ea359cbe3",
  AUTH_AES_SECRET_KEY: "16bef78a952b23b3f0884d4244240d5ac4eac9e41b87b2afcbc508f0f380f771",
};

/** What settings.js holds when the local service serves it. */
export function sampleSettings(address: string, cdnAddress: string, appMode: boolean): Deployment {
  // Links are built by appending a path to the address, which must therefore not end in a slash:
  // with one, HELP_URL would end in "//help".
  return {
    APP_MODE: appMode,
    API_SERVER_HOST: address,
    PRODUCTION_HOST: "learn.zembra.example",
    SITE_DOMAIN: "zembra.example",
    CDN_CACHE_ENDPOINT: cdnAddress,
    ...sampleKeys,
    FALLBACK_SECRET_KEY: "d5e1df8a06b2bf0d77be5f10b211d117",
    CACHE_PASSPHRASE: "a9fcbe9500eed1a913a6cd8bc85b2f5e",
    ANALYTICS_CLIENT_ID: "1001",
    MEMBER_COOKIE_KEY: "zfsexuruvugwfefvnpjdcsxompksfv",
    APP_GA_TRACKER: { ios_tracker: "sample-ios", android_tracker: "sample-android" },
    AD_CONVERSION: { id: "sample-conversion", label: "install" },
    ERROR_TRACKING_TOKEN: "",
    PUSH_SENDER_ID: "1001",
    FACEBOOK_APP: { id: "", clientToken: "" },
    APP_DOWNLOAD_URL: { android: `${address}/store/android`, ios: `${address}/store/ios` },
    SUMMER_DOWNLOADS: { flyer: `${address}/handout/flyer`, letter: `${address}/handout/letter` },
    HELP_URL: `${address}/help`,
    QUIZ_HELP_URL: `${address}/help`,
    TERMS_URL: `${address}/terms`,
    PRIVACY_URL: `${address}/privacy`,
    SAMPLE_EMAIL: "ada@example.org",
    PARTNER_EMAIL_DOMAIN: "partner.example",
    BROWSER_UPGRADE_URL: `${address}/browsers`,
    CONTEST_URL: `${address}/trevanta`,
    SHARE_HOSTS: {
      twitter: `${address}/share/status`,
      facebook: `${address}/share`,
      pinterest: `${address}/share`,
    },
    SHARE_ACCOUNT: "zembra",
    CLASSROOM_SCRIPT_URL: `${address}/site/classroom.js`,
    TAG_MANAGER_URL: "",
    HOME_URL: `${address}/about`,
    INTRO_VIDEO_URL: `${address}/film`,
  };
}
