// The settings of this deployment: the one file to edit, before the build. Every page loads it first.
// What is left empty is switched off, and the page says so in its console.
globalThis.deployment = {
  // true: these pages are the phone app; false: they are part of the web site.
  APP_MODE: true,
  // The service's host, such as "learn.example.org", or its whole address, such as "http://10.0.2.2:8080". Only the app
  // asks it for data: pages of the web site ask the host that they come from.
  API_SERVER_HOST: "",
  // API_SERVER_HOST of the production site, which tells its app from one for tests.
  PRODUCTION_HOST: "",
  // The domain whose hosts the pages may return to, such as "example.org".
  SITE_DOMAIN: "",
  // A host that keeps replies of the service which many learners share. Empty: nothing is asked there first.
  CDN_CACHE_ENDPOINT: "",

  // 64 hexadecimal characters each: answers and solutions, and the sign-in through the browser. The service enciphers
  // these, so both keys must be its own.
  SECRET_KEY: "",
  AUTH_AES_SECRET_KEY: "",
  // 32 hexadecimal characters, used by pages without the configuration.
  FALLBACK_SECRET_KEY: "",
  // Enciphers cached replies while nobody is signed in.
  CACHE_PASSPHRASE: "",

  // Analytics, trackers and notifications.
  ANALYTICS_CLIENT_ID: "",
  MEMBER_COOKIE_KEY: "",
  APP_GA_TRACKER: { ios_tracker: "", android_tracker: "" },
  AD_CONVERSION: { id: "", label: "" },
  ERROR_TRACKING_TOKEN: "",
  PUSH_SENDER_ID: "",
  // Built into the phone package.
  FACEBOOK_APP: { id: "", clientToken: "" },

  // Addresses that the pages link to.
  APP_DOWNLOAD_URL: { android: "", ios: "" },
  // For teachers, about the summer challenge.
  SUMMER_DOWNLOADS: { flyer: "", letter: "" },
  HELP_URL: "",
  // An article about the quiz builder, for teachers.
  QUIZ_HELP_URL: "",
  TERMS_URL: "",
  PRIVACY_URL: "",
  SAMPLE_EMAIL: "name@example.org",
  // Members with an address there can't change it themselves.
  PARTNER_EMAIL_DOMAIN: "",
  BROWSER_UPGRADE_URL: "",
  CONTEST_URL: "",
  // The networks on which links are shared, such as "https://social.example.org", and the maker's name there.
  SHARE_HOSTS: { twitter: "", facebook: "", pinterest: "" },
  SHARE_ACCOUNT: "",
  // Google's platform script, for a button that shares with a class. The build lets the pages load it.
  CLASSROOM_SCRIPT_URL: "",
  // The tag manager's script, for web pages alone. The build lets them load it.
  TAG_MANAGER_URL: "",
  HOME_URL: "",
  INTRO_VIDEO_URL: "",
};
