import { beforeAll, beforeEach, expect, test } from "vitest";
import { answerNext, received } from "../../../tests/setup/service";
import { member } from "../../assessment/member";
import { localDate } from "../../platform/dates";
import { showTurnIn } from "./actions";

const container = document.createElement("div");
document.body.append(container);
const launch = {
  appName: "edmPracticeMath",
  conceptEid: "MAT.ALG.130",
  artifactID: 5,
  conceptTitle: "Lines",
};

beforeAll(async () => {
  await answerNext("/assessment/api/get/info/my", { response: { member: { roles: ["student"] } } });
  await new Promise<void>((known) => member.getMyInfo({ fresh: true, success: () => known() }));
});

let tests = 0;
let testId = "";
const sent = () => received(`/assessment/api/turnIn/lms/testScore/${testId}`);
const turnsOut = (answer: object) => answerNext(`/assessment/api/turnIn/lms/testScore/${testId}`, answer);

/** Offers two classes, and until when; `turnedIn` names those that have a score already. */
async function show({ correctAnswers = 9, turnedIn = [] as number[], due = new Date(), times = 9 } = {}) {
  const assigned = { due: `${localDate(due)}T00:00:00+0000`, eids: [{ status: "incomplete" }] };
  const groups = [1, 2].map((id) => ({ id, name: `Class ${id}`, assignmentDict: { 1: assigned } }));
  await answerNext("/vbd/get/my/5/groups", { response: { groups } });
  const testScores = [{ _id: testId, lmsReports: [{ groupIDs: turnedIn }] }];
  const pointAndAwards = { testScoreID: testId, correctAnswers, goal: 10 };
  const scores = { testScores, pointAndAwards };
  await answerNext(`/assessment/api/get/info/testScores/my/test/${testId}`, { response: scores, times });
  expect(await showTurnIn(container, { ...launch, testId, showHeader: true })).toBe(true);
}

beforeEach(() => {
  testId = `turn-in-${++tests}`;
});

const dialog = () => container.querySelector<HTMLElement>(".reveal-modal.open")!;
const button = (name: string, within: Element = dialog()) =>
  [...within.querySelectorAll("button")].find(({ textContent }) => textContent!.trim() === name)!;
/** The score is asked for before the dialog opens. */
async function open(name = "Turn In"): Promise<void> {
  button(name, container).click();
  await expect.poll(dialog).not.toBeNull();
}
const boxes = () => [...dialog().querySelectorAll("input")];

test("a class that has no score yet is chosen by hand, and gets it once", async () => {
  await show({ turnedIn: [1] });
  await open();
  expect(boxes().map(({ checked }) => checked)).toEqual([false, false]);
  button("Turn In").click();
  expect(dialog().textContent).toContain("No Group selected!!!");

  boxes()[1]!.click();
  await turnsOut({
    response: { testScore: { _id: testId, lmsReports: [{ groupIDs: [1, 2] }] } },
    delay: 100,
  });
  const control = button("Turn In");
  control.click();
  control.click();
  await expect.poll(() => dialog().textContent).toContain("Your score was successfully turned-in!");
  expect((await sent()).map(({ form }) => form.groupIDs)).toEqual(["2"]);

  button("+").click();
  await open("Turn In Again");
  expect(boxes().map(({ checked }) => checked)).toEqual([true, true]);
  expect([button("Turn In Again"), button("Select None")]).not.toContain(undefined);
});

test("what is turned in is the best score by now, also if it comes from another device", async () => {
  await show({ correctAnswers: 6, times: 1 });
  const scores = `/assessment/api/get/info/testScores/my/test/${testId}`;
  await answerNext(scores, { drop: true });
  await open();
  button("Ok").click();
  const pointAndAwards = { testScoreID: `${testId}-better`, correctAnswers: 10, goal: 10 };
  await answerNext(scores, { response: { pointAndAwards } });
  await open();
  expect(dialog().textContent).toContain("for a score of 100%");
  button("Select All").click();
  button("Turn In").click();
  await expect.poll(() => received(`/assessment/api/turnIn/lms/testScore/${testId}-better`)).toHaveLength(1);
});

test("a due day ends at midnight", async () => {
  await show();
  expect(container.textContent).not.toContain("was due");
  await show({ due: new Date(Date.now() - 24 * 60 * 60 * 1000) });
  expect(container.textContent).toContain("You can still turn it in.");
});

test.each([
  [
    "refused by the class",
    { status: 5014, response: { thirdParty_responseHeader: { status: 5016 } } },
    "The assignment has already been turned in",
  ],
  ["lost", { drop: true }, "Don't worry your score is safe with us."],
])("a low score that is %s leaves the way open to try again", async (_, answer, said) => {
  await show({ correctAnswers: 6 });
  await open();
  button("Select All").click();
  await turnsOut(answer);
  button("Turn in Assignment").click();
  await expect.poll(() => dialog().textContent).toContain(said);
  button("Ok").click();
  expect(dialog()).toBeNull();
  await open();
  expect(button("Turn in Assignment")).toBeDefined();
});
