import { expect, test } from "vitest";
import { openingView } from "./opening-view";

const app = {
  stored: false,
  season: { isOver: false },
  isApp: true,
  hostPath: null,
  hasChosenSubjects: false,
} as const;
const web = { ...app, isApp: false };
const over = { isOver: true };

test.each([
  ["a new member is invited", app, "enroll"],
  ["a learner goes on with the challenge", { ...app, stored: "dashboard" }, "dashboard"],
  ["whoever declined isn't asked again", { ...app, stored: "enroll", hasChosenSubjects: true }, "browse"],
  ["whoever came from the menu sees the subjects", { ...app, stored: "browse" }, "browse"],
  ["after the season, the dashboard is gone", { ...app, stored: "dashboard", season: over }, "browse"],
  ["after the season, nobody is invited", { ...app, season: over }, "browse"],
  ["on the web site, a page of its own", { ...web, stored: "dashboard" }, "browse"],
  ["on the web site, inside the challenge's pages", { ...web, hostPath: "/summer/dashboard/" }, "enroll"],
  [
    "there, the app's choice doesn't count",
    { ...web, hostPath: "/summer/dashboard/", hasChosenSubjects: true },
    "enroll",
  ],
  [
    "and on the web site everybody reads what it came to",
    { ...web, hostPath: "/summer/", season: over },
    "report2017",
  ],
  ["last year's report has a page of its own", { ...web, hostPath: "/summer/2016/" }, "report2016"],
  ["and isn't shown on another", { ...web, stored: "report2016", hostPath: "/summer/" }, "enroll"],
  [
    "a report that was open after a summer gives way to the next one",
    { ...app, stored: "report2017" },
    "enroll",
  ],
  ["before the start, the app shows it, too", { ...app, stored: "report2016" }, "report2016"],
  ["a coach sees a student's days", { ...web, hostPath: "/summer/coach/", isCoached: true }, "dashboard"],
] as const)("%s", (_, opening, view) => {
  expect(openingView(opening)).toBe(view);
});
