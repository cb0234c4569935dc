/*
 * Builds the one object through which other scripts reach the shell, and puts it on the global
 * scope. Its members come in two kinds: functions imported here, ready from the start, and late
 * ones, whose module is fetched at the first call. `publishShell` lays both over the shared slots
 * object, sets two further entry points outside it, and then starts following the page. The type
 * of the global object is derived from the same list, so value and type can't drift apart.
 */
import { getRandomString } from "../platform/random-text";
import { ae } from "../runtime/ae";
import { getAppPlatform } from "./app-platform";
import { appLocalStorage, clearUserInfo, getUserInfo, setUserInfo } from "./app-state";
import { isSCPage } from "./home-view";
import { resizeDesktopIframe, resizeDesktopIframeWithElement, triggerAFLEvent } from "./host-frame";
import { getUrlParams, handleOpenURL, redirectAppLaunched, redirectURL } from "./links/deep-links";
import { openExternalUrl, setStatusBarColor } from "./links/external-links";
import { doPageAction } from "./links/page-action";
import { addAppVersionToMenu } from "./menu/version";
import { getModalPopupHTML } from "./notices/message";
import {
  ajaxErrorHandler,
  checkForNetwork,
  checkForOtherPractices,
  getNetworkErrorModal,
  initAjaxSetup,
} from "./notices/network";
import { getVersionErrorModal } from "./notices/version-modal";
import { type Late, onDemand } from "./on-demand";
import { createCookie } from "./sign-in/cookies";
import { hideLoader, showLoader } from "./sign-in/progress";
import { formatDate, validateEmailFormat } from "./sign-in/rules";
import { logout, setStatus } from "./sign-in/session";
import { type Slots, slots } from "./slots";
import { followEveryPage } from "./start/every-page";
import { init, initRootPath } from "./start/follow-phone";
import { getSessionID, logAppADSEvent, logSignInEvent, logSignUpEvent } from "./tracking/app-events";
import { logScreenViewEventForApp, trackGoogleAdWordsConversion } from "./tracking/screen-views";

/**
 * Each name has to be an export of `late-members`, or the type check fails. That module is
 * imported here as a type alone, so listing a name doesn't load its code.
 */
const late = onDemand(
  "signUp",
  "validateEmail",
  "validateDOB",
  "bindFBLoginClickEvent",
  "facebookLogin",
  "bindGPlayClickEvent",
  "googlePlayLogin",
  "fallbackToGoogleWebLogin",
  "googleLogin",
  "googleLoginInAppBrowser",
  "loginError",
  "loginSuccess",
  "login",
  "userLogin",
  "onInstallError",
  "runInstallScripts",
  "checkLogin",
  "checkAppVersion",
  "initHeader",
  "onNotification",
  "badgeClearSuccessHandler",
  "pushErrorHandler",
  "pushSuccessHandler",
  "registerForPushNotifications",
  "checkForPullMessage",
  "showUpdateAvailable",
  "showModalPopup",
);

/**
 * The late members are spread first, so an imported member of the same name further down would
 * replace the late one.
 */
const members = {
  ...late,

  // The page and the phone
  init,
  initRootPath,
  isSCPage,
  getAppPlatform,
  createCookie,
  setStatusBarColor,
  resizeDesktopIframe,
  resizeDesktopIframeWithElement,
  triggerAFLEvent,

  // What the app remembers
  appLocalStorage,
  setUserInfo,
  clearUserInfo,
  getUserInfo,

  // The network
  checkForNetwork,
  checkForOtherPractices,
  ajaxErrorHandler,
  initAjaxSetup,
  getNetworkErrorModal,

  // Notices
  getVersionErrorModal,
  getModalPopupHTML,

  // Links
  handleOpenURL,
  redirectAppLaunched,
  getUrlParams,
  redirectURL,
  doPageAction,
  openExternalUrl,

  // Signing in, up and out
  logout,
  validateEmailFormat,
  formatDate,
  setStatus,
  showLoader,
  hideLoader,

  // The menu
  addAppVersionToMenu,

  // Analytics
  logSignInEvent,
  logSignUpEvent,
  logAppADSEvent,
  logScreenViewEventForApp,
  trackGoogleAdWordsConversion,
  getSessionID,
  getRandomString,
};

/** Publishes the shell object, which is also where screens leave and replace its slots, and follows the page. */
export function publishShell(): void {
  // `Object.assign` gives back its first argument, so the global object is `slots` itself and not
  // a copy: what a screen puts on one is seen through the other.
  globalThis.davidiveDarHelper = Object.assign(slots, members);
  // Goes on `ae.utils` under a shorter name, apart from the `initHeader` among the late members of
  // the shell object.
  ae.utils.initHeader = onDemand("initAssessmentHeader").initAssessmentHeader;
  // The window gets the function itself, so replacing the member of the shell object later doesn't
  // change this one.
  window.handleOpenURL = handleOpenURL;
  // Comes last, so what it starts finds the entry points above in place.
  followEveryPage();
}

type Members = typeof members;
declare module "../runtime/ae" {
  // An interface can't extend two types that disagree about a member, so a slot and a member of
  // one name with different types fail the type check.
  interface DavidiveDarHelper extends Slots, Members {}
  interface Utils {
    /** On the pages that load the app header of the assessment pages. */
    initHeader?: Late["initAssessmentHeader"];
  }
}
