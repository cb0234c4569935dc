import { ae } from "../runtime/ae";
import { appLocalStorage, clearUserInfo, getUserInfo, isSCPage, setUserInfo } from "./app-state";
import { resizeDesktopIframe, resizeDesktopIframeWithElement, triggerAFLEvent } from "./host-frame";
import { getUrlParams, handleOpenURL, redirectAppLaunched, redirectURL } from "./links/deep-links";
import { openExternalUrl, setStatusBarColor } from "./links/external-links";
import { doPageAction } from "./links/page-action";
import { addAppVersionToMenu, initHeader } from "./menu";
import { initHeader as initAssessmentHeader } from "./menu/assessment-pages";
import { checkForPullMessage } from "./notices/daily-message";
import { getModalPopupHTML } from "./notices/message";
import { getVersionErrorModal, showModalPopup, showUpdateAvailable } from "./notices/pop-ups";
import {
  badgeClearSuccessHandler,
  onNotification,
  pushErrorHandler,
  pushSuccessHandler,
  registerForPushNotifications,
} from "./notices/push";
import { signUp, validateDOB, validateEmail } from "./sign-in/account";
import { bindFBLoginClickEvent, facebookLogin } from "./sign-in/facebook";
import {
  bindGPlayClickEvent,
  fallbackToGoogleWebLogin,
  googleLogin,
  googleLoginInAppBrowser,
  googlePlayLogin,
} from "./sign-in/google";
import { loginError, loginSuccess } from "./sign-in/outcome";
import { hideLoader, showLoader } from "./sign-in/progress";
import { formatDate, validateEmailFormat } from "./sign-in/rules";
import { login, logout, setStatus, userLogin } from "./sign-in/session";
import { alertToSignin } from "./sign-in-modal";
import { type Slots, slots } from "./slots";
import {
  getRandomString,
  getSessionID,
  logAppADSEvent,
  logSignInEvent,
  logSignUpEvent,
} from "./start/app-events";
import { getAppPlatform } from "./start/app-platform";
import { createCookie } from "./start/cookies";
import { followEveryPage } from "./start/every-page";
import { onInstallError, runInstallScripts } from "./start/install-state";
import {
  ajaxErrorHandler,
  checkForNetwork,
  checkForOtherPractices,
  getNetworkErrorModal,
  initAjaxSetup,
} from "./start/network";
import { checkLogin } from "./start/routing";
import { logScreenViewEventForApp, trackGoogleAdWordsConversion } from "./start/screen-views";
import { init, initRootPath } from "./start/start-up";
import { checkAppVersion } from "./start/versions";

const members = {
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

  // The start of the app
  runInstallScripts,
  onInstallError,
  checkAppVersion,
  checkLogin,

  // Notices
  showUpdateAvailable,
  getVersionErrorModal,
  showModalPopup,
  getModalPopupHTML,
  checkForPullMessage,
  registerForPushNotifications,
  pushSuccessHandler,
  pushErrorHandler,
  badgeClearSuccessHandler,
  onNotification,

  // Links
  handleOpenURL,
  redirectAppLaunched,
  getUrlParams,
  redirectURL,
  doPageAction,
  openExternalUrl,

  // Signing in, up and out
  userLogin,
  login,
  logout,
  signUp,
  validateEmail,
  validateEmailFormat,
  validateDOB,
  formatDate,
  setStatus,
  showLoader,
  hideLoader,
  loginSuccess,
  loginError,
  bindGPlayClickEvent,
  googlePlayLogin,
  fallbackToGoogleWebLogin,
  googleLogin,
  googleLoginInAppBrowser,
  bindFBLoginClickEvent,
  facebookLogin,

  // The menu
  initHeader,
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
  globalThis.davidiveDarHelper = Object.assign(slots, members);
  globalThis.signin = { alertToSignin };
  ae.utils.initHeader = initAssessmentHeader;
  window.handleOpenURL = handleOpenURL;
  followEveryPage();
}

type Members = typeof members;
declare module "../runtime/ae" {
  interface DavidiveDarHelper extends Slots, Members {}
  interface Utils {
    /** On the pages that load the app header of the assessment pages. */
    initHeader?: typeof initAssessmentHeader;
  }
}
declare global {
  /** Missing on pages that don't offer to sign in. */
  var signin: { alertToSignin: typeof alertToSignin } | undefined;
}
