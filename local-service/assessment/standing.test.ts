import { afterAll, beforeAll, beforeEach, expect, test } from "vitest";
import { adaptive, Visitor } from "../../tests/setup/visitor.ts";
import { type RunningService, startLocalService } from "../server.ts";

let running: RunningService;
let visitor: Visitor;

beforeAll(async () => {
  running = await startLocalService();
});
afterAll(() => running.close());
beforeEach(() => {
  visitor = new Visitor(running);
});

test("a practice that was only looked at has no attempt to report on", async () => {
  const practice = "practice/Linear-Equations-practice";
  const info = async () => (await visitor.ask(`get/info/test/${practice}`)).test;
  const { testScore } = await visitor.ask(`start/test/${practice}`, adaptive);
  await visitor.question(testScore, 1);
  expect(await info()).toMatchObject({ attempts: [], attemptsCount: 0, goal: 10 });
  expect(await info()).not.toHaveProperty("pointsAndAwards");

  const { _id } = await visitor.practise(practice, [true]);
  expect(await info()).toMatchObject({ attempts: [_id], pointsAndAwards: { testScoreID: _id } });
});
