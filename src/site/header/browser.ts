import { settings } from "../../platform/settings";
import { find, show } from "./elements";

/** Whether an Internet Explorer is too old, or pretends to be older; null for any other browser. */
export function checkBrowser(userAgent: string): "old" | "compatibility" | "fine" | null {
  const [, older, newer] = /MSIE (\d+)|Trident\/.*rv:(\d+)/.exec(userAgent) ?? [];
  const version = Number(older ?? newer);
  if (!version) return null;
  const engine = Number(/Trident\/(\d+)/.exec(userAgent)?.[1]);
  if (engine < 7) return "old";
  // In compatibility mode it names an older version than that of its engine.
  if (version - engine < 4) return "compatibility";
  return version < 11 ? "old" : "fine";
}

/** Says so to whoever comes with a browser that the site no longer supports. */
export function warnOfOldBrowser(userAgent = navigator.userAgent): void {
  const problem = checkBrowser(userAgent);
  if (!problem) return;
  document.documentElement.classList.add("ie");
  const [banner, text] = [find("#browserDetect"), find("#browserVersion")];
  if (problem === "fine" || !banner || !text) return;
  if (problem === "old") {
    const link = document.createElement("a");
    Object.assign(link, { href: settings().BROWSER_UPGRADE_URL, target: "_blank", rel: "noopener" });
    link.textContent = "upgrade to the latest";
    text.replaceChildren(
      "You are using an older version of browser that Zembra no longer supports. Please ",
      link,
      " version for a better experience.",
    );
  } else text.textContent = "Please turn off compatibility mode of your browser for a better experience.";
  show(banner);
  [...banner.querySelectorAll("a")].at(-1)!.addEventListener("click", (event) => {
    event.preventDefault();
    show(banner, false);
  });
}
