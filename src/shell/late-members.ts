// Members of the shell that few pages need, or that a page seldom needs. Their code comes with the first call.

export { initAssessmentHeader, initHeader } from "./menu/init-header";
export { checkForPullMessage } from "./notices/daily-message";
export { showModalPopup, showUpdateAvailable } from "./notices/pop-ups";
export {
  badgeClearSuccessHandler,
  onNotification,
  pushErrorHandler,
  pushSuccessHandler,
  registerForPushNotifications,
} from "./notices/push";
export { signUp, validateDOB, validateEmail } from "./sign-in/account";
export { bindFBLoginClickEvent, facebookLogin } from "./sign-in/facebook";
export {
  bindGPlayClickEvent,
  fallbackToGoogleWebLogin,
  googleLogin,
  googleLoginInAppBrowser,
  googlePlayLogin,
} from "./sign-in/google";
export { loginError, loginSuccess } from "./sign-in/outcome";
export { login, userLogin } from "./sign-in/session";
export { alertToSignin } from "./sign-in-modal";
export { onInstallError, runInstallScripts } from "./start/install-state";
export { checkLogin } from "./start/routing";
export { checkAppVersion } from "./start/versions";
