import { phone } from "../../platform/phone";
import { pages } from "../../runtime/address/pages";
import { getAppPlatform } from "../app-platform";

/** Whether the text is an address of the web, rather than a page of the app or something to run. */
export function isWebAddress(text: string): boolean {
  return /^\s*https?:\/\//i.test(text);
}

/** Opens an address outside the app; what goes wrong is told in `errorDiv`. */
export function openExternalUrl(url: string, errorDiv: HTMLElement): void {
  const tell = (text: string) => {
    errorDiv.textContent = text;
    errorDiv.classList.remove("hide");
  };
  const openInSystemBrowser = () => phone.openBrowser(url, "_system");

  const { browserTab } = phone;
  if (!browserTab) {
    openInSystemBrowser();
    return;
  }
  browserTab.isAvailable(
    (available) => {
      if (!available) openInSystemBrowser();
      else {
        browserTab.open(url, () =>
          tell("There was an error when we tried to reach our server. Please try later."),
        );
      }
    },
    () => tell("There was an error signing you in. Please try again or try later."),
  );
}

/** `color` is "#" and six hexadecimal digits. */
export function setStatusBarColor(color = "#3399CC"): void {
  const { statusBar } = phone;
  if (!statusBar) return;
  if (getAppPlatform() === "android") statusBar.setColor("#000000");
  else if (location.pathname === pages.signIn()) statusBar.setColor("#FFFFFF");
  else statusBar.setColor(color);
}
