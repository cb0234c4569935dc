/*
 * Runs the published collection browser in a browser page against prepared service answers, and
 * checks what is on show, what the host page hears through its callbacks and which requests went
 * out. An answer has to be queued with answerNext before the call that asks for it. The container
 * and the list of reports are renewed before each test, and the top window's address is put back
 * after it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { answerNext, received } from "../../../tests/setup/service";
import type { CollectionDetail, CollectionTopic } from "../../content/collections";
import { appLocalStorage } from "../../shell/app-state";
import { publishCollections } from "./publish";
import type { CollectionSettings } from "./state";

const detailPath = "/assessment/api/browse/tests/practice/collection";
const pointsPath = "/assessment/api/get/info/pointsAndAwards/concepts/my";

/**
 * The practice handle keeps its capital, as in "Slope-Practice", while the links expected below
 * hold "slope-practice": rowsOf lowers it.
 */
const practised = (title: string, eid: string) => ({
  title,
  handle: `maths-::-${title}`,
  practice: { handle: `${title}-Practice`, encodedIDs: [eid] },
});
const topic = (title: string, contains?: CollectionTopic["contains"]): CollectionTopic => ({
  title,
  handle: `maths-::-${title.toLowerCase()}`,
  absoluteHandle: title.toLowerCase(),
  contains,
});
/**
 * Lines comes first, so it opens when no topic is asked for. Its rows cover a concept, a group
 * with one, an empty group and a row with neither contents nor practice; the last two become plain
 * names without a link.
 */
const topics = [
  topic("Lines", [
    practised("Slope", "MAT.ALG.210"),
    { title: "More", handle: "", contains: [practised("Parabolas", "MAT.ALG.240")] },
    { title: "Later", handle: "", contains: [] },
    { title: "Not yet", handle: "" },
  ]),
  // The service may write null for what a topic lacks.
  { ...topic("Angles"), contains: null! },
];

let container: HTMLElement;
let told: unknown[];
/** This page may lie in a frame: a topic is asked for in the address that a person sees. */
const seen = window.top!;
const address = seen.location.href;

beforeEach(async () => {
  await page.viewport(390, 844);
  document.body.innerHTML = `<div id="headerText"><b class="header-title">Maths</b></div><main>Waiting</main>`;
  container = document.querySelector("main")!;
  told = [];
  publishCollections();
});

// Replacing the entry, not adding one, keeps a topicHandle in the address from reaching the next
// test and leaves the history's length alone.
afterEach(() => seen.history.replaceState(seen.history.state, "", address));

async function load(
  settings: Partial<CollectionSettings> = {},
  contains: CollectionTopic[] | undefined = topics,
) {
  // The outer handle is the branch that firstTopic puts into the report of a topic nobody asked
  // for.
  const detail: CollectionDetail = { handle: "algebra", collection: { handle: "maths", contains } };
  await answerNext(detailPath, { response: detail });
  // Resolves when loadCollection calls back, so a test can look at the lists right after awaiting
  // this.
  await new Promise<void>((callback) => {
    const trackCallback = (report: unknown) => told.push(report);
    const all = { handle: "maths", creatorID: 3, trackCallback, ...settings };
    collectionBrowse!.loadCollection({ container, settings: all, callback });
  });
}

const find = (selector: string) => container.querySelector<HTMLElement>(selector)!;
/** Which of the two lists a phone shows, under which title. */
const shown = () => [
  ...["#tracks-wrapper", "#concepts-wrapper"].filter((id) => find(id).checkVisibility()),
  document.querySelector(".header-title")!.textContent,
];
const press = (name: string) => userEvent.click(page.getByRole("button", { name }));

// The address wins over the setting. A name that matches no topic falls back to the first one,
// with the branch in its report, yet the phone still turns to the concepts because something was
// asked for. "100%+x" is also no valid percent-encoding, so reading it strictly would throw.
test.each<[string, query: string, setting: string, report: object, shown: string[]]>([
  ["nobody asks", "", "", { handle: "lines", branch: "algebra" }, ["#tracks-wrapper", "Maths"]],
  ["a setting names one", "", "angles", { handle: "angles" }, ["#concepts-wrapper", "Angles"]],
  [
    "the address names another",
    "&topicHandle=lines",
    "angles",
    { handle: "lines" },
    ["#concepts-wrapper", "Lines"],
  ],
  [
    "one is named that isn't there",
    "&topicHandle=100%+x",
    "",
    { handle: "lines", branch: "algebra" },
    ["#concepts-wrapper", "Lines"],
  ],
])("a phone begins with the right topic when %s", async (_, query, topicHandle, report, expected) => {
  // Each query begins with "&", so an address without a query needs the "?" first.
  seen.history.replaceState(seen.history.state, "", `${address}${address.includes("?") ? "" : "?"}${query}`);
  await load({ topicHandle });
  expect(told).toEqual([report]);
  expect(shown()).toEqual(expected);
});

test("a phone opens a topic, also after its page has turned back to the topics", async () => {
  await load();
  await press("Lines");
  expect(shown()).toEqual(["#concepts-wrapper", "Lines"]);
  expect(appLocalStorage.getItem("collection-topicTitle")).toBe("Lines");
  expect(container.contains(document.activeElement)).toBe(true);

  // Does what a host page does: it swaps the classes itself, and the browser's own state still
  // says that the concepts show. The second press has to bring them back although neither topic
  // nor panel differs from before.
  find("#tracks-wrapper").classList.remove("hide-mobile");
  find("#concepts-wrapper").classList.add("hide-mobile");
  await press("Lines");
  expect(shown()).toEqual(["#concepts-wrapper", "Lines"]);
  // The first report comes from loading; the two presses each add one, even for a topic that is
  // open already.
  expect(told.slice(1)).toEqual(Array(2).fill({ handle: "lines", header: "Lines" }));
});

test("a wide page shows both lists, and turns none for a later, narrow one", async () => {
  await page.viewport(1280, 800);
  await load();
  await press("Angles");
  expect(shown()).toEqual(["#tracks-wrapper", "#concepts-wrapper", "Maths"]);
  expect(find(".js-selected").textContent).toContain("Angles");
  // Opening Angles on the wide page left the phone's panel on the topics, so narrowing shows those
  // under the old title.
  await page.viewport(390, 844);
  expect(shown()).toEqual(["#tracks-wrapper", "Maths"]);
});

test("concepts lead to their practices, and a topic without any to its own", async () => {
  await load();
  // A row without an address has no href, which gives undefined here. The page's own address
  // differs between runs, so a fixed mark replaces it.
  const links = () =>
    [...container.querySelectorAll<HTMLAnchorElement>("#concepts-wrapper a")].map((link) => [
      link.textContent,
      link.getAttribute("href")?.replace(location.href, "<here>"),
    ]);
  const address = (practice: string, concept: string) =>
    `/ui/index.html?test/detail/practice/maths/${practice}&collectionHandle=maths&collectionCreatorID=3` +
    `&conceptCollectionHandle=maths-::-${concept}&mode=tunnel&testType=practice&referrer=practice_details` +
    "&isPageView=true&ep=<here>";
  expect(links()).toEqual([
    ["Slope", address("slope-practice", "Slope")],
    ["More", undefined],
    ["Parabolas", address("parabolas-practice", "Parabolas")],
    ["Later", undefined],
    ["Not yet", undefined],
  ]);
  await press("Angles");
  expect(links()).toEqual([["Angles", address("angles-practice", "angles")]]);
});

test("a member sees a ring for each best score, a guest causes no request", async () => {
  // Requests of earlier tests are still in the log, so only those after this count belong here.
  const before = (await received(pointsPath)).length;
  await load();
  // 12 of 10 gives 120%. The second has no count of correct answers and a goal of 0, which gives
  // no finite percentage and so no ring.
  const pointsAndAwards = { "MAT.ALG.210": { correctAnswers: "12", goal: "10" }, "MAT.ALG.240": { goal: 0 } };
  await answerNext(pointsPath, { response: { pointsAndAwards } });
  await load({ isLoggedIn: true });
  await expect.poll(() => find(".progress-label")?.textContent).toBe("120%");
  expect(container.querySelectorAll(".concept-score")).toHaveLength(1);
  const requests = (await received(pointsPath)).slice(before);
  // The guest's load would show up as a further entry. The one request also names the concept
  // inside the group "More".
  expect(requests.map(({ query }) => query)).toEqual([
    { eids: "MAT.ALG.210,MAT.ALG.240", collectionHandle: "maths" },
  ]);
});

test("lost scores keep no concept away, and a lost collection can be asked for again", async () => {
  await answerNext(pointsPath, { httpStatus: 500 });
  // The CDN's answer is lost, and the service's own.
  await answerNext(detailPath, { drop: true });
  await answerNext(detailPath, { drop: true });
  const handleLoader = vi.fn();
  const settings = { handle: "maths", creatorID: 3, isLoggedIn: true, handleLoader };
  // Called directly, since load would queue a good answer behind the two lost ones.
  collectionBrowse!.loadCollection({ container, settings });
  await expect.element(page.getByRole("button", { name: "Try again" })).toBeVisible();
  expect(handleLoader).toHaveBeenCalledOnce();
  await answerNext(detailPath, {
    response: { handle: "", collection: { handle: "maths", contains: topics } },
  });
  await press("Try again");
  await press("Lines");
  await expect.element(page.getByRole("link", { name: "Slope" })).toBeVisible();
  // The first attempt asks with an expirationAge, the second without; trying again goes without it
  // at once.
  expect((await received(detailPath)).slice(-3).map(({ query }) => query.expirationAge)).toEqual([
    "weekly",
    undefined,
    undefined,
  ]);
});

test("a collection without topics is handed back to its page", async () => {
  const backToBranchmode = vi.fn();
  await load({ topicHandle: "lines", backToBranchmode }, []);
  // With no topic to open, the report names the collection itself.
  expect(told).toEqual([{ handle: "maths" }]);
  expect(backToBranchmode).toHaveBeenCalledOnce();
  expect(container.childElementCount).toBe(0);
  await load({}, []);
  expect(container.textContent).toContain("There are no topics here yet");
});

test("a page takes the collection away, even before it is there", async () => {
  await load();
  collectionBrowse!.unmountCollection({ container });
  // What the host adds after the first removal has to survive a second one.
  container.append("Mine");
  collectionBrowse!.unmountCollection({ container });
  expect(container.textContent).toBe("Mine");

  await answerNext(detailPath, {
    delay: 100,
    response: { handle: "", collection: { handle: "maths", contains: topics } },
  });
  const callback = vi.fn();
  // One mock stands for both callbacks, so a call of either fails the test. The wait of 300 ms
  // outlasts the answer's delay of 100.
  const settings = { handle: "maths", creatorID: 3, trackCallback: callback };
  collectionBrowse!.loadCollection({ container, settings, callback });
  collectionBrowse!.unmountCollection({ container });
  await new Promise((later) => setTimeout(later, 300));
  expect(callback).not.toHaveBeenCalled();
});
