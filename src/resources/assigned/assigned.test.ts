import { afterEach, expect, test } from "vitest";
import { answerNext, received } from "../../../tests/setup/service";
import type { TestScore } from "../../assessment/records";
import { writeCookie } from "../../platform/storage";
import { ModalityAssignmentNotificationView } from "./actions";
import { LMSModalityAssignmentNotificationView } from "./launched";
import { ModalityQuickAssignmentNotification } from "./model";

const $container = document.createElement("div");
const status = "/vbd/update/my/assignment/status";

afterEach(() => $container.remove());

let id = 0;

/** Shows the notice on the report of an attempt. Each has a resource of its own, to tell the requests apart. */
async function notice(testScore: Partial<TestScore>) {
  const artifactID = `assigned-${++id}`;
  const entry = { status: "completed", score: 60, lastAccess: "2026-01-05T10:00:00" };
  const groups = [{ id: 7, assignmentDict: { 1: { due: "2026-01-08T00:00:00+0000", eids: [entry] } } }];
  await answerNext(`/vbd/get/my/${artifactID}/groups`, { response: { groups } });
  writeCookie("turn-in-tooltip", "1");
  document.body.append($container);
  const attempt = { testScore: { _id: artifactID, ...testScore }, isAttemptView: true };
  const model = new ModalityQuickAssignmentNotification(artifactID, null, "", attempt);
  new ModalityAssignmentNotificationView({ model, referrer: "PRACTICE_MODALITY", $container: [$container] });
  expect(model.view).toBeInstanceOf(ModalityAssignmentNotificationView);
  await expect.poll(text).toContain("with score 60% on: Mon Jan 05 2026.");
  const sent = async () => (await received(status)).filter(({ form }) => form.testScoreID === artifactID);
  return { model, sent };
}

const text = () => $container.textContent!.replace(/\s+/g, " ");
const press = (name: string) =>
  [...document.querySelectorAll("button")].find(({ textContent }) => textContent!.trim() === name)!.click();

const quiz = { test: { _id: "q", testType: { name: "quiz" } }, score: 7, questionsCount: 9 };
const practice = {
  encodedIDs: ["MAT.ALG.130"],
  pointsAndAwards: { correctAnswers: 12, goal: 10 },
};
const list = (...states: string[]) => ({
  response: {
    "concept-status-list": [
      { conceptType: "SELF-STUDY", conceptUpdateStatus: "UPDATED" },
      ...states.map((conceptUpdateStatus) => ({ conceptType: "ASSIGNMENT", conceptUpdateStatus })),
    ],
  },
});

test("two taps turn a practice in once, by its concept and by itself", async () => {
  const { sent } = await notice(practice);
  await answerNext(status, { ...list("UPDATED"), delay: 1000, times: 2 });
  press("Turn In Again");
  press("Turn In Again");
  press("Continue");
  await expect.poll(async () => (await sent()).length).toBe(1);
  press("Turn In Again");
  expect(document.querySelector(".reveal-modal.open")).toBeNull();
  await expect.poll(text).toContain(`with score 100% on: ${new Date().toDateString()}.`);
  const forms = (await sent()).map(({ form }) => form);
  expect(forms).toMatchObject([{ concepts: "MAT.ALG.130" }, { collectionContexts: "MAT.ALG.130" }]);
  expect(forms[0]).not.toHaveProperty("artifactID");
});

test("a score that comes too late leaves the old one standing", async () => {
  const { model } = await notice(quiz);
  await answerNext(status, list("SKIPPED", "SKIPPED"));
  press("Turn In Again");
  press("Continue");
  await expect
    .poll(text)
    .toContain("This assignment was due on Thu Jan 08 2026 and you have already turned in a score of 60%.");
  expect(model.score).toBe(60);
});

test.each([
  ["lost", { drop: true }, "Please try again."],
  ["refused", { status: 11, response: { message: "The class is closed." } }, "The class is closed."],
  ["refused without a word", { status: 11 }, "Something went wrong on our side."],
])("a turn-in that is %s says so, and can be repeated", async (_, answer, said) => {
  const { sent } = await notice(quiz);
  await answerNext(status, answer);
  press("Turn In Again");
  press("Continue");
  await expect.poll(text).toContain(said);
  await answerNext(status, list("UPDATED"));
  $container.querySelector<HTMLElement>(".turn-in-button")!.click();
  press("Continue");
  await expect.poll(text).toContain("with score 78% on");
  expect((await sent()).map(({ form }) => form.score)).toEqual(["78", "78"]);
});

test("a page that turns work in by itself only shows it", () => {
  document.body.append($container);
  const state = "notificationState_AssignedNotTurnedIn";
  new LMSModalityAssignmentNotificationView({ state, $container });
  press("Turn In");
  expect(text()).toContain("You successfully completed this assignment.");
});

test("a page of the site may hand over what the service has sent it, null included", () => {
  const model = new ModalityQuickAssignmentNotification("");
  const completed = { status: "completed", lastAccess: null, score: null };
  const assignmentDict = { 1: { eids: null }, 2: { due: null, eids: [completed] } };
  model.setNotificationState([{ id: 7, assignmentDict }] as any, "11");
  expect(model.state).toBe("notificationState_AssignedAndTurnedIn");
  model.setLastAccess([{ conceptType: "ASSIGNMENT", lastAccess: null }] as any);
  expect(model.completedDate).toBe("Invalid Date");
});
