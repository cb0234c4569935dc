import { expect, test } from "vitest";
import { openingView } from "./opening-view";

const app = {
  stored: false,
  season: { isOver: false },
  isApp: true,
  isHosted: false,
  hasChosenSubjects: false,
} as const;
const web = { ...app, isApp: false };
const over = { isOver: true };

test.each([
  ["a new member is invited", app, "enroll"],
  ["a learner goes on with the challenge", { ...app, stored: "dashboard" }, "dashboard"],
  ["who declined isn't asked again", { ...app, stored: "enroll", hasChosenSubjects: true }, "browse"],
  ["who came from the menu sees the subjects", { ...app, stored: "browse" }, "browse"],
  ["after the season, the dashboard is gone", { ...app, stored: "dashboard", season: over }, "browse"],
  ["after the season, nobody is invited", { ...app, season: over }, "browse"],
  ["on the web site, a page of its own", { ...web, stored: "dashboard" }, "browse"],
  ["on the web site, inside the challenge's pages", { ...web, isHosted: true }, "enroll"],
  ["there, the app's choice doesn't count", { ...web, isHosted: true, hasChosenSubjects: true }, "enroll"],
] as const)("%s", (_, opening, view) => {
  expect(openingView(opening)).toBe(view);
});
