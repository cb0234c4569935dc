/*
 * Serves the web site around the app: its pages, scripts, pictures and redirects after a sign-in.
 * A path can first be put to isSitePage, which tells whether the site knows it; the Hono app then
 * answers. Fixed paths have routes of their own, and the rest reaches the catch-all, which tries
 * files, loader parts, member pages, concepts, quiz pages and plain pages in that order. Both
 * sides share the path constants and the file tables, which are filled once when the module loads.
 */
import { readdirSync, readFileSync } from "node:fs";
import { createRequire } from "node:module";
import { type Context, Hono } from "hono";
import { deleteCookie, getCookie, setCookie } from "hono/cookie";
import { html } from "hono/html";
import { resourceConfig } from "../content/downloads.ts";
import { standardLists } from "../content/standards.ts";
import type { ServiceContext } from "../context.ts";
import { geometryTool, isGeometryTool } from "../geometry-tool/index.ts";
import { takeAttemptsAlong } from "../members/hand-over.ts";
import { signedIn, signOut } from "../members/session.ts";
import { samplePractices } from "../practices/samples.ts";
import { branchHandle, type Concept, concepts } from "../samples/concepts.ts";
import type { Member } from "../samples/members.ts";
import { barePage } from "./bare-page.ts";
import { componentsPage } from "./components-page.ts";
import { conceptPage } from "./concept-page.ts";
import { discussionPage } from "./discussion-page.ts";
import { groupPage } from "./group-page.ts";
import { lessonPage } from "./lesson-page.ts";
import { ownAddress } from "./own-address.ts";
import { page, read } from "./page.ts";
import { formulaPicture, samplePicture } from "./picture.ts";
import { isQuizPage, quizPage } from "./quiz-page.ts";
import { school, schoolPages } from "./school.ts";
import { settingsPage } from "./settings-page.ts";
import { summerPage } from "./summer-page.ts";

/** Pages of the web site that ours only leave for: address, title, what stands there. */
const plainPages: [address: RegExp, title: string, text: string][] = [
  [/^\/auth\/forgot\/password$/, "Forgot your password?", "The web site sends a new one by e-mail."],
  [/^\/auth\/profile$/, "Your profile", "Members tell about themselves here."],
  [
    /^\/auth\/signup(\/(teacher|complete|student(\/email)?))?$/,
    "Sign up",
    "New members join the web site here.",
  ],
  [/^\/account\/signout$/, "Signed out", "See you soon."],
  [/^\/terms$/, "Terms of use", "The rules for using the service."],
  [/^\/privacy$/, "Privacy policy", "What the service keeps about its members."],
  [/^\/browsers$/, "Get a newer browser", "Any browser of the last years will do."],
  [/^\/trevanta$/, "Trevanta", "All about the contest."],
  [/^\/about$/, "About Zembra", "What the maker does, and for whom."],
  [/^\/film$/, "Zembra in two minutes", "The film that introduces the maker."],
  [
    /^\/share\/(sharer\.php|status|pin\/create\/button\/|classroom)$/,
    "Share",
    "A network's own page, with the link in a new message.",
  ],
  [/^\/browse$/, "Subjects", "The web site's own way to everything there is to learn."],
  [/^\/handout\/(flyer|letter)$/, "Korvella", "A page to print, for students and their parents."],
  [/^\/help$/, "Help", "Answers to common questions."],
  [/^\/store\/(android|ios)$/, "Get the app", "The store's page, where a newer version is installed."],
  [/^\/embed\/$/, "Learning resource", "A lesson, a video or a simulation is shown here."],
  [/^\/exercise\/add\/question\//, "Add a question", "Members contribute their own questions here."],
  [/^\/(create\/exercise\/test|editor\/test)\//, "My tests", "The quizzes of a member."],
  [/^\/(practice|quiz)\//, "Practice", "The web site's page of one practice or quiz."],
  [/^\/coversheet\//, "Concept", "The web site's page of one concept."],
  [/^\/c\/[^/]+\//, "Concept", "The web site's page of a concept in a collection."],
  [/^\/group-assignments\//, "Assignments", "What a teacher gave to a class."],
];

/**
 * These paths are compared as a whole, last slash included: isSitePage does not take "/my/groups"
 * for this one.
 */
const groupPath = "/my/groups/";
const testsPath = "/my/tests/";
const lessonPath = "/my/lessons/editor/";
const barePath = "/bare/";
const discussionPath = "/my/groups/discussion/";
const memberCheck = "/ajax/get/info/my";
/** Pages with the site's header that use our modules. */
const memberPages = { "/components/": componentsPage, "/account/settings/": settingsPage };
/**
 * Matches "/summer" and whatever lies below "/summer/", but not "/summertime".
 */
const summerPath = /^\/summer(\/|$)/;
const configPath = "/media/modality/json/modality_config.json";
const webPictures = "/media/common/images/";

/**
 * The first segment of a concept's address: its branch handle in lower case. Lookups compare with
 * this form, so "/Algebra/..." does not find what "/algebra/..." does.
 */
const branchPath = ({ branch }: Concept) => branchHandle(branch).toLowerCase();
const branches = new Set(concepts.map(branchPath));

/** Files of the site's own pages, its modules, and scripts that ours load from it by address. */
const siteFiles = new Map([
  ...readdirSync(new URL(".", import.meta.url))
    .filter((name) => /\.(js|css)$/.test(name))
    .map((name): [string, string] => [`/site/${name}`, name]),
  ...readdirSync(new URL("modules/", import.meta.url), { recursive: true, encoding: "utf8" })
    .filter((name) => name.endsWith(".js"))
    .map((name): [string, string] => [`/media/${name}`, `modules/${name}`]),
  ["/js/settings/purejs", "site-settings.js"],
  ["/quorvi/ui/vendor/loader", "discussion-loader.js"],
  ["/quorvi/ui/quorvi", "discussion-widget.js"],
  ["/quorvi/ui/css/main", "discussion.css"],
]);

/**
 * ES modules have no require of their own; this one is here for require.resolve, which finds the
 * loader's files wherever the packages are installed.
 */
const require = createRequire(import.meta.url);
/** The site's module loader, with what reads texts for it. */
const loader = new Map([
  ["/site/require.js", require.resolve("requirejs/require.js")],
  ["/media/text.js", require.resolve("requirejs-text/text.js")],
]);

const formulaPictures = "/math/";

/**
 * Has to keep in step with the routes below: a new route needs a condition here too, or its path
 * is not recognised. Some routes are covered indirectly, such as "/account/signout" and the
 * concept pages, which plainPage knows.
 */
export function isSitePage(path: string): boolean {
  return (
    path === "/exercise/" ||
    path === "/my/dashboard/" ||
    path === groupPath ||
    path === testsPath ||
    path === lessonPath ||
    path === discussionPath ||
    path === barePath ||
    path === memberCheck ||
    path in memberPages ||
    summerPath.test(path) ||
    path === configPath ||
    schoolPages.includes(path) ||
    path.startsWith(webPictures) ||
    path.startsWith(formulaPictures) ||
    path.startsWith("/ajax/standards/") ||
    path.startsWith("/account/signin-complete/") ||
    path === "/account/federated/authorized/" ||
    siteFiles.has(path) ||
    loader.has(path) ||
    isGeometryTool(path) ||
    isQuizPage(path) ||
    plainPage(path) !== undefined
  );
}

/**
 * Handlers run in the order of registration, so the three mounted apps and the exact paths come
 * first and "*" stays last. A handler placed after "*" is reached only when that one calls next.
 */
export const site = new Hono<ServiceContext>()
  .route("/", school)
  .route("/", standardLists)
  .route("/", geometryTool)
  .get("/exercise/", (context) => host(context, frameAddress(context)))
  // Our home page remembers by itself where its learner was.
  .get("/my/dashboard/", (context) => host(context, "/assessment/ui/davidivedar/index.html"))
  .get(memberCheck, (context) => {
    // The status carries the answer: 200 with the login for a member, 401 with an empty object for
    // a visitor.
    const member = signedIn(context);
    return member ? context.json({ login: member.login }) : context.json({}, 401);
  })
  .get(barePath, (context) => context.html(barePage()))
  .get(discussionPath, (context) => context.html(discussionPage()))
  .get(lessonPath, (context) => context.html(lessonPage(new URL(context.req.url))))
  .get(testsPath, (context) => host(context, "/assessment/ui/?tests", "My tests"))
  .get(groupPath, (context) => {
    markRole(context, signedIn(context));
    return context.html(groupPage(context.req.query("concept")));
  })
  .get("/account/signout", (context, next) => {
    // Only ends the session. next() then leads to the catch-all, where the path matches a plain
    // page and "Signed out" is shown.
    signOut(context);
    return next();
  })
  .get(configPath, (context) => context.json(resourceConfig))
  // The site keeps the pictures of our web components itself.
  .get(`${webPictures}:name`, (context) =>
    context.body(samplePicture(context.req.param("name")), 200, { "Content-Type": "image/svg+xml" }),
  )
  .get(`${formulaPictures}:method/:tex{.+}`, (context) =>
    context.body(formulaPicture(context.req.param("tex")), 200, { "Content-Type": "image/svg+xml" }),
  )
  .get("/account/signin-complete/*", (context) => goOn(context, context.req.query("redirect")))
  .get("/account/federated/authorized/", (context) => goOn(context, context.req.query("next")))
  .get("*", async (context, next) => {
    // The map is the list of what may be read, so the path from the request never becomes a file
    // name itself. Contents are read anew on each request, but a file added to the folder is found
    // only after a restart.
    const file = siteFiles.get(context.req.path);
    if (file) {
      const type = file.endsWith(".css") ? "css" : "javascript";
      return context.body(read(file), 200, { "Content-Type": `text/${type}; charset=utf-8` });
    }
    const part = loader.get(context.req.path);
    if (part) return context.body(readFileSync(part, "utf8"), 200, { "Content-Type": "text/javascript" });
    // The summer pages are a whole family of paths, so they are tested by pattern before the exact
    // lookup. Both kinds of page take the member and the path.
    const memberPage = summerPath.test(context.req.path)
      ? summerPage
      : memberPages[context.req.path as keyof typeof memberPages];
    if (memberPage) {
      const member = signedIn(context);
      markRole(context, member);
      return context.html(memberPage(member, context.req.path));
    }
    // Comes before plainPage, which also accepts addresses that start with a branch and would
    // answer with its short text instead of the full concept page.
    const concept = conceptAt(context.req.path);
    if (concept) {
      const member = signedIn(context);
      markRole(context, member);
      return context.html(conceptPage(concept, member));
    }
    // Also has to precede plainPage: "/create/exercise/test/" fits both, and there it would be
    // just "My tests".
    if (isQuizPage(context.req.path)) return context.html(quizPage(new URL(context.req.url)));
    const found = plainPage(context.req.path);
    if (!found) return next();
    const [title, text] = found;
    // An address of another origin, or none at all, makes ownAddress return null, and the button
    // then leads to the home page.
    const back = ownAddress(context, decoded(context.req.query("returnTo"))) ?? "/";
    return context.html(
      page({
        title,
        body: html`<p>${text}</p>
          <p><a class="button" href="${back}">Go back</a></p>`,
      }),
    );
  });

/** Goes on after a sign-in. */
function goOn(context: Context<ServiceContext>, address: string | undefined): Response {
  // Null when the address is missing or leads elsewhere. The hand-over of attempts gets that null
  // as it is, while the redirect falls back to "/".
  const target = ownAddress(context, address);
  takeAttemptsAlong(context, target);
  return context.redirect(target ?? "/");
}

function conceptAt(path: string): Concept | undefined {
  // "/algebra/Slope-of-a-Line/" loses its last slash and splits into "", "algebra" and
  // "Slope-of-a-Line". Anything deeper leaves a rest and is no concept page.
  const [, branch, handle, ...rest] = path.replace(/\/$/, "").split("/");
  return rest.length > 0
    ? undefined
    : concepts.find((concept) => concept.handle === handle && branchPath(concept) === branch);
}

function plainPage(path: string): [title: string, text: string] | undefined {
  // The first fitting pattern wins, so the order of plainPages counts where two overlap. Only then
  // is the first segment tried as a branch; a known branch is enough, and an unknown or absent
  // handle gives the title "Concepts".
  const found = plainPages.find(([address]) => address.test(path));
  if (found) return [found[1], found[2]];
  const [, branch = "", handle] = path.split("/");
  if (!branches.has(branch)) return undefined;
  const concept = concepts.find((known) => known.handle === handle);
  return [concept?.name ?? "Concepts", "The web site's page of a concept, with its resources."];
}

/**
 * Returns markup only, so the caller sets the status of the response.
 */
export function missingPage() {
  return page({
    title: "This page isn't here",
    body: html`<p>It may come with a later version, or its address is not quite right.</p>
      <p><a class="button" href="/">Open the app</a></p>`,
  });
}

/** Some pages encode their return address twice. */
function decoded(address: string | undefined): string | undefined {
  return address && /^https?%3a/i.test(address) ? decodeURIComponent(address) : address;
}

/** The page to frame: the one kept before a sign-in, else the one that the address names. */
function frameAddress(context: Context<ServiceContext>): string {
  const cookie = "assessmentFrameUrlConfig";
  const kept = signedIn(context) && getCookie(context, cookie);
  // The kept address serves once. Browsers hold cookies of one name apart by path, and a deletion
  // reaches only the path it names, hence both.
  if (kept) for (const path of ["/", "/exercise"]) deleteCookie(context, cookie, { path });
  // Each step gives way on null: a kept address of a foreign origin falls through to the "frame"
  // parameter, and that to the first sample practice. A visitor who is not signed in starts with
  // the parameter.
  return (
    ownAddress(context, kept || undefined) ??
    ownAddress(context, context.req.query("frame")) ??
    `/assessment/ui/?test/view/${samplePractices[0]!.route}`
  );
}

/** The site marks who looks at its pages, and ours show teachers what is theirs. */
function host(
  context: Context<ServiceContext>,
  framed: string,
  title = "Practice",
): Response | Promise<Response> {
  // The cookie travels in the headers of this same response, so it is there when the framed page
  // loads.
  markRole(context, signedIn(context));
  return context.html(hostPage(framed, title));
}

function markRole(context: Context<ServiceContext>, member: Member | undefined): void {
  // Writes nothing for a visitor without a session. Path "/" lets pages outside the current folder
  // see the role too, and without httpOnly scripts can read it.
  if (member) setCookie(context, "vbdweb_role", member.role, { path: "/", sameSite: "Lax" });
}

/** The script loads the frame, so that the framed page finds the listener from its first moment. */
function hostPage(framed: string, title: string) {
  return page({
    title,
    scripts: ["host-page.js"],
    body: html`<iframe id="assessmentFrame" title="${title}" data-src="${framed}"></iframe>`,
  });
}
