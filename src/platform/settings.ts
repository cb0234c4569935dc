/** What a deployment sets in settings.js, the plain script that every page loads before its own. */
export interface Deployment {
  /** True in the phone app, false in the pages of the web site. */
  APP_MODE: boolean;
  /** The service's host; a whole base address ("http://127.0.0.1:8080") where there are no certificates. */
  API_SERVER_HOST: string;
  /** The host of the production site, written as in API_SERVER_HOST. */
  PRODUCTION_HOST: string;
  /** The maker's domain ("example.org"): return addresses and cookies of its hosts are ours. */
  SITE_DOMAIN: string;
  CDN_CACHE_ENDPOINT: string;

  /** 64 hexadecimal characters each; unset, what they encipher stays unread. */
  SECRET_KEY: string;
  AUTH_AES_SECRET_KEY: string;
  /** 32 hexadecimal characters, used by a page without the configuration object. */
  FALLBACK_SECRET_KEY: string;
  /** Passphrase of enciphered cache entries while nobody is signed in; unset, they are not kept. */
  CACHE_PASSPHRASE: string;

  /** Analytics client id, digits in a text; unset, no events are sent. */
  ANALYTICS_CLIENT_ID: string;
  /** 30 lower-case letters that decipher the member-id cookie of the web site. */
  MEMBER_COOKIE_KEY: string;
  APP_GA_TRACKER: { ios_tracker: string; android_tracker: string };
  AD_CONVERSION: { id: string; label: string };
  ERROR_TRACKING_TOKEN: string;
  PUSH_SENDER_ID: string;
  /** Built into the phone package; unset, its Facebook sign-in is missing. */
  FACEBOOK_APP: { id: string; clientToken: string };

  APP_DOWNLOAD_URL: { android: string; ios: string };
  /** Documents about the summer challenge, for teachers to hand out; unset, they are not offered. */
  SUMMER_DOWNLOADS: { flyer: string; letter: string };
  HELP_URL: string;
  /** Tells teachers about the quiz builder; unset, nothing leads there. */
  QUIZ_HELP_URL: string;
  TERMS_URL: string;
  PRIVACY_URL: string;
  SAMPLE_EMAIL: string;
  /** The domain of a partner who looks after the e-mail addresses of its members; unset, there is none. */
  PARTNER_EMAIL_DOMAIN: string;
  /** Helps whoever comes to the web site with a browser that is too old. */
  BROWSER_UPGRADE_URL: string;
  /** The page about the web site's contest. */
  CONTEST_URL: string;
  /** The networks on which pages are shared; one that is unset is not offered. */
  SHARE_HOSTS: { twitter: string; facebook: string; pinterest: string };
  /** The maker's account on these networks. */
  SHARE_ACCOUNT: string;
  /** The script of Google's platform that draws the button to share with a class; unset, it is not offered. */
  CLASSROOM_SCRIPT_URL: string;
  /** The tag manager's script, which reads the page's `dataLayer`; unset, web pages load none. */
  TAG_MANAGER_URL: string;
  /** The maker's home page, to which the web site's visitors invite others. */
  HOME_URL: string;
  /** An embedded player with the film that introduces the maker. */
  INTRO_VIDEO_URL: string;
}

declare global {
  var deployment: Partial<Deployment> | undefined;
}

const unset: Deployment = {
  APP_MODE: false,
  API_SERVER_HOST: "",
  PRODUCTION_HOST: "",
  SITE_DOMAIN: "",
  CDN_CACHE_ENDPOINT: "",
  SECRET_KEY: "",
  AUTH_AES_SECRET_KEY: "",
  FALLBACK_SECRET_KEY: "",
  CACHE_PASSPHRASE: "",
  ANALYTICS_CLIENT_ID: "",
  MEMBER_COOKIE_KEY: "",
  APP_GA_TRACKER: { ios_tracker: "", android_tracker: "" },
  AD_CONVERSION: { id: "", label: "" },
  ERROR_TRACKING_TOKEN: "",
  PUSH_SENDER_ID: "",
  FACEBOOK_APP: { id: "", clientToken: "" },
  APP_DOWNLOAD_URL: { android: "", ios: "" },
  SUMMER_DOWNLOADS: { flyer: "", letter: "" },
  HELP_URL: "",
  QUIZ_HELP_URL: "",
  TERMS_URL: "",
  PRIVACY_URL: "",
  SAMPLE_EMAIL: "name@example.org",
  PARTNER_EMAIL_DOMAIN: "",
  BROWSER_UPGRADE_URL: "",
  CONTEST_URL: "",
  SHARE_HOSTS: { twitter: "", facebook: "", pinterest: "" },
  SHARE_ACCOUNT: "",
  CLASSROOM_SCRIPT_URL: "",
  TAG_MANAGER_URL: "",
  HOME_URL: "",
  INTRO_VIDEO_URL: "",
};

// Our own pages load it by themselves, though some scripts come before it; whoever takes a script of ours into another
// page may forget it.
globalThis.addEventListener?.("load", () => {
  if (!globalThis.deployment)
    console.warn("settings.js is missing: this page has to load it before our scripts.");
});

/** The settings as they stand now, with nothing missing. */
export function settings(): Deployment {
  return { ...unset, ...globalThis.deployment };
}

/** Whether the host is that of the maker's domain or of a part of it. */
export function isMakersHost(host: string): boolean {
  const domain = settings().SITE_DOMAIN;
  if (!domain) return false;
  return host === domain || host.endsWith(`.${domain}`);
}
