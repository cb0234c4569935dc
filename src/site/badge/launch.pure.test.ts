import { expect, test } from "vitest";
import { collectionParameters, widgetAddress } from "../practice-widget/addresses";
import { type LaunchFacts, launchOf, type Tapped } from "./launch";

const route = { branch: "algebra", handle: "Slope-practice", collection: "", nextPractice: "" };
const learner: LaunchFacts = {
  visitor: "returning",
  isTeacher: false,
  isUserCreated: false,
  offersWidget: true,
  isNarrow: true,
  isUsedUp: false,
  boostFor: "",
  route,
  resourcePage: "/algebra/Slope/asmtpractice/Slope-practice",
  href: "https://s.example/a?b",
};
const teacher: Partial<LaunchFacts> = { visitor: "teacher", isTeacher: true };
const inCollection = collectionParameters({
  collectionHandle: "ready",
  collectionCreatorID: "3",
  conceptCollectionAbsoluteHandle: "slopes",
});

const player = "/assessment/ui/?test/view/practice/algebra/Slope-practice";
const end = "&referrer=practice_badge&ep=https%3A%2F%2Fs.example%2Fa%3Fb";
const boost = "&spractice=true&seid=MAT.1";

test.each<[string, Tapped, Partial<LaunchFacts>, string]>([
  ["opens the widget in a wide window", "badge", { isNarrow: false }, "widget"],
  ["opens the player elsewhere", "badge", {}, player + end],
  ["keeps a book's order", "badge", { route: { ...route, nextPractice: "&n" } }, `${player}&n${end}`],
  ["starts a memory boost that is due", "badge", { boostFor: "MAT.1" }, player + boost + end],
  [
    "restarts at once for a memory boost",
    "badge",
    { boostFor: "MAT.1", isUsedUp: true },
    `${player}${boost}&restartPractice=true${end}`,
  ],
  [
    "asks who would lose their progress",
    "badge",
    { isUsedUp: true },
    `asks, then ${player}&restartPractice=true${end}`,
  ],
  ["lets guests sign in there", "badge", { visitor: "used-up", boostFor: "MAT.1" }, player + end],
  ["explains the memory boost", "tip", { isNarrow: false }, "tip"],
  ["does nothing on the meter", "memory", {}, "nothing"],
  ["opens a teacher's options", "options", teacher, "options"],
  ["lets teachers assign", "assign", teacher, "assign"],
  ["does nothing for teachers beside their buttons", "badge", teacher, "nothing"],
  [
    "shows teachers the resource",
    "preview",
    teacher,
    "/algebra/Slope/asmtpractice/Slope-practice?referrer=practice_badge",
  ],
  [
    "shows teachers the practice of a collection",
    "preview",
    { ...teacher, route: { ...route, collection: inCollection } },
    player + inCollection + end,
  ],
])("a tap %s", (_, tapped, change, expected) => {
  const launch = launchOf(tapped, { ...learner, ...change });
  const went = launch.to === "page" ? (launch.asksFirst ? "asks, then " : "") + launch.address : launch.to;
  expect(went).toBe(expected);
});

test("the widget opens the practice until the goal is met, and then the score", () => {
  let launches = 0;
  const launch = () => launches++;
  const inWidget = "&referrer=practice_badge&fromPracticeWidget=true";
  const addresses = [
    { isGoalMet: false, boost: "" },
    { isGoalMet: false, boost },
    { isGoalMet: true, boost },
    { isGoalMet: true, boost: "" },
  ].map((facts) => widgetAddress(route, { ...facts, launch }));
  expect(addresses).toEqual([
    `${player}${inWidget}&repeat=0`,
    `${player}${inWidget}${boost}&repeat=1`,
    `${player}${boost}${inWidget}`,
    `${player.replace("view", "detail")}${inWidget}`,
  ]);
  expect(inCollection).toBe(
    "&collectionHandle=ready&collectionCreatorID=3&conceptCollectionHandle=ready-::-slopes",
  );
  expect(collectionParameters({ collectionHandle: "own", collectionCreatorID: 5 })).toBe("");
});
