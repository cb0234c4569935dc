// The browser that the tests drive: a setting, else whatever the machine has.
import { spawnSync } from "node:child_process";
import { accessSync, constants, existsSync } from "node:fs";
import { delimiter, join } from "node:path";

const names = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable", "chrome"];

/** Where macOS and Windows keep an installed browser, which isn't on their PATH. */
function usualPlaces() {
  const { HOME = "", PROGRAMFILES, LOCALAPPDATA } = process.env;
  if (process.platform === "darwin") {
    return ["Google Chrome", "Chromium"].flatMap((name) =>
      ["/", HOME].map((root) => join(root, `Applications/${name}.app/Contents/MacOS/${name}`)),
    );
  }
  if (process.platform === "win32") {
    return [PROGRAMFILES, process.env["PROGRAMFILES(X86)"], LOCALAPPDATA]
      .filter((root) => root !== undefined)
      .flatMap((root) =>
        ["Google/Chrome", "Chromium"].map((name) => join(root, name, "Application/chrome.exe")),
      );
  }
  return [];
}

/** @returns {string | undefined} */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  for (const folder of (process.env.PATH ?? "").split(delimiter)) {
    for (const name of names) {
      const file = join(folder, name);
      try {
        accessSync(file, constants.X_OK);
        return file;
      } catch {
        // Not in this folder; look in the next.
      }
    }
  }
  return usualPlaces().find((file) => existsSync(file));
}

/** Finds Chromium or fetches it: as a package where we may install those, else a copy that Playwright keeps. */
export async function requireChromium() {
  const found = findChromium();
  if (found) {
    if (!existsSync(found)) throw new Error(`CHROMIUM names ${found}, and there is no such file.`);
    return found;
  }
  if (existsSync("/etc/debian_version") && process.getuid?.() === 0) {
    console.log("Installing Chromium for the browser tests ...");
    const options = {
      stdio: ["ignore", "ignore", "inherit"],
      env: { ...process.env, DEBIAN_FRONTEND: "noninteractive" },
    };
    spawnSync("apt-get", ["update", "-qq"], options);
    spawnSync("apt-get", ["install", "-y", "-qq", "--no-install-recommends", "chromium"], options);
    const installed = findChromium();
    if (installed) return installed;
  } else {
    const { chromium } = await import("playwright");
    const own = chromium.executablePath();
    if (!existsSync(own)) {
      console.log("Fetching Chromium for the browser tests ...");
      const fetching = ["node_modules/playwright/cli.js", "install", "--no-shell", "chromium"];
      spawnSync(process.execPath, fetching, { stdio: "inherit" });
    }
    if (existsSync(own)) return own;
  }
  throw new Error("The browser tests need Chromium: install it, or set CHROMIUM to the path of its program.");
}
