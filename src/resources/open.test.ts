/*
 * Checks which way `openResource` takes and which address it builds, for the app, the framed site
 * and a caller with its own opener. The ways out of the page are replaced by mocks, so the tests
 * can read the addresses without leaving their page.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { LearningResource } from "../content/recommendations";
import { phone } from "../platform/phone";
import { openResource } from "./open";

const setParentURL = vi.fn();

beforeEach(() => {
  vi.spyOn(phone, "openBrowser").mockReturnValue({ on() {}, close() {} });
  setParentURL.mockClear();
  window.assessmentFrameListener = { setParentURL };
});
afterEach(() => {
  vi.restoreAllMocks();
  window.assessmentFrameListener = undefined;
});

const site = (isApp: boolean) => vi.spyOn(assessment_configs, "isApp").mockReturnValue(isApp);
/**
 * Each resource gets a fresh id, because `openResource` ignores the same id for 1000 ms. With a
 * fixed one, the later calls would do nothing and their checks would fail.
 */
let next = 0;
const resource = (type: string): LearningResource => ({
  artifactID: ++next,
  artifactType: type,
  handle: "h",
  title: "t",
  type: { name: type },
  perma: "/p",
  domain: { handle: "Lines", branchInfo: { handle: "Algebra" } },
});

test("a resource without a concept opens on the site all the same", () => {
  site(false);
  // Without a domain the context and branch become empty strings, and the path starts directly at
  // "/p".
  openResource({ ...resource("simulationint"), domain: undefined }, { instanceID: 1 });
  expect(phone.openBrowser).toHaveBeenCalledWith(expect.stringMatching(/^\/p\?/), "_blank");
});

// The tests' page is framed, as on the web site.
test.each([
  ["in the app", true, "simulationint", /\/embed\/#.*referrer=assessment_dashboard_page_app$/],
  [
    "framed on the site",
    false,
    "lesson",
    /\/embed\/#.*app_context=practice&referrer=assessment_dashboard_page$/,
  ],
  [
    "a simulation on the site",
    false,
    "simulationint",
    /^\/algebra\/Lines\/p\?referrer=assessment_dashboard_page$/,
  ],
])("%s, a resource opens beside the page", (_, isApp, type, address) => {
  site(isApp);
  // `inModal` is set in all three cases and must lose: the app's way is chosen before it is looked
  // at, and a framed page counts as cramped.
  openResource(resource(type), { instanceID: 1, inModal: true });
  expect(vi.mocked(phone.openBrowser).mock.lastCall?.[0]).toMatch(address);
  expect(setParentURL).not.toHaveBeenCalled();
});

test("whoever opens it in another way hears which collection the page's address names", () => {
  const open = vi.fn();
  const before = location.href;
  openResource(resource("lesson"), { instanceID: 1, open });
  history.replaceState(null, "", "?collectionHandle=lines&conceptCollectionHandle=&collectionCreatorID=7");
  openResource(resource("lesson"), { instanceID: 1, open });
  // Put back before the checks, so that a failing one can't leave the changed address to later
  // tests.
  history.replaceState(null, "", before);
  const named = open.mock.calls.map(
    ([{ collectionCreatorID, conceptCollectionHandle, collectionHandle }]) => [
      collectionCreatorID,
      conceptCollectionHandle,
      collectionHandle,
    ],
  );
  // An absent handle gives null, but one present without a value gives "". The creator's id has no
  // such distinction and is false when absent.
  expect(named).toEqual([
    [false, null, null],
    ["7", "", "lines"],
  ]);
});
