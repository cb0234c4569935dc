// Writes the phone app as a Cordova project into phone/android or phone/ios, from the built pages in dist/.
import { spawnSync } from "node:child_process";
import { cpSync, readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { dirname, join, relative, sep } from "node:path";
import { configXml, GOOGLE_SERVICES, type Platform, packageJson } from "./phone/config.ts";
import { describeApp } from "./phone/describe.ts";
import { notOnPhones } from "./phone/pages.ts";

const platform = process.argv[2] as Platform;
if (!(platform in GOOGLE_SERVICES)) {
  fail("Say for which phone: npm run phone -- android, or npm run phone -- ios.");
}
const project = join("phone", platform);
const pages = join(project, "www");

const app = describeApp(platform, "dist/settings.js");
if (!app.deployment.APP_MODE) fail("static/settings.js says APP_MODE: false, which is for the web site.");
writePages();
writeProject();
run("npm", "install", "--no-audit", "--no-fund", "--loglevel=error");
run("npx", "--no-install", "cordova", "prepare", platform);
report();

function writePages(): void {
  rmSync(pages, { recursive: true, force: true });
  const others = notOnPhones.map((name) => join("dist", name));
  cpSync("dist", pages, { recursive: true, filter: (file) => !others.includes(file) });
  for (const name of readdirSync(pages, { recursive: true, encoding: "utf8" })) {
    if (!name.endsWith(".html")) continue;
    const file = join(pages, name);
    const bridge = join(relative(dirname(file), pages), "cordova.js")
      .split(sep)
      .join("/");
    // Ahead of the page's own scripts: by the bridge they know the phone.
    const page = readFileSync(file, "utf8").replace(
      "<script",
      () => `<script src="${bridge}"></script>\n    <script`,
    );
    writeFileSync(file, page);
  }
}

function writeProject(): void {
  // Written anew, so that a plug-in that is no longer wanted leaves nothing behind.
  for (const made of ["platforms", "plugins", "res"]) {
    rmSync(join(project, made), { recursive: true, force: true });
  }
  cpSync("scripts/phone/res", join(project, "res"), { recursive: true });
  cpSync("static/img/app_icon.png", join(project, "res/icon.png"));
  if (app.googleServices) cpSync(app.googleServices, join(project, "res", app.googleServices));
  writeFileSync(join(project, "package.json"), packageJson(app));
  writeFileSync(join(project, "config.xml"), configXml(app));
}

function report(): void {
  const { API_SERVER_HOST, FACEBOOK_APP } = app.deployment;
  const missing = [
    !API_SERVER_HOST && "settings.js names no API_SERVER_HOST: the app will reach no service.",
    !FACEBOOK_APP.id && "settings.js names no FACEBOOK_APP: members can't sign in with Facebook.",
    !app.googleServices &&
      `There is no ${GOOGLE_SERVICES[platform]} beside package.json: no notifications, no screen tracker.`,
  ].filter(Boolean);
  const next = {
    android: `With the Android SDK: cd ${project} && npx cordova run android`,
    ios: `On a Mac with Xcode: cd ${project} && npx cordova run ios`,
  }[platform];
  console.log(["", `The app is in ${project}/platforms/${platform}.`, ...missing, next, ""].join("\n"));
}

function run(program: string, ...args: string[]): void {
  const { status } = spawnSync(program, args, {
    cwd: project,
    stdio: "inherit",
    shell: process.platform === "win32",
  });
  if (status !== 0) fail(`"${program} ${args.join(" ")}" failed in ${project}/.`);
}

function fail(message: string): never {
  console.error(`\n${message}\n`);
  process.exit(1);
}
