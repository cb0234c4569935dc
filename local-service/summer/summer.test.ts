/*
 * Plays the challenge through the running local service, from the sign-in to the reports. The
 * control requests set the clock and a learner's part, and the visitor asks for cards and answers
 * questions as the pages would. Within a test the steps build on each other: an answer counts for
 * the day on which the clock stands, so moving the clock earlier or later changes the outcome.
 */
import { beforeEach, expect, test } from "vitest";
import { adaptive, useLocalService } from "../../tests/setup/visitor.ts";

const local = useLocalService();
let visitor: ReturnType<typeof local.visitor>;
const control = (path: string, change: object) =>
  fetch(`${local.address()}/service-control/${path}`, { method: "POST", body: JSON.stringify(change) });

// The service is shared by the tests. The reset clears the clock and the cards that the test
// before left behind.
beforeEach(async () => {
  await control("reset", {});
  visitor = local.visitor();
});

test("a card shows what was practised for the challenge, and each morning brings another concept", async () => {
  await visitor.signIn();
  await control("season", {
    login: "ada",
    now: "2026-07-01T09:00",
    day: 12,
    enrolledDay: 5,
    branches: ["MAT.ALG"],
  });
  const card = async (day = "today") =>
    (await visitor.ask(`sc/get/concepts/${day}`)).tests["MAT.ALG"]?.practice;
  // Chooses the concept by hand, so that the test knows it. The card for today then exists, and
  // asking for the day's cards deals no other.
  await visitor.ask("sc/change/concept/MAT.ALG?encodedID=MAT.ALG.130");
  const practice = "practice/Linear-Equations-practice";
  await visitor.practise(practice, [true, true]);
  expect(await card()).toMatchObject({ day: 12, encodedIDs: ["MAT.ALG.130"] });
  // This practice was not for the challenge, and summerAttempt passes over attempts of another
  // type. The card stays without points.
  expect(await card()).not.toHaveProperty("pointsAndAwards");

  const { testScore } = await visitor.ask(`start/test/${practice}`, { ...adaptive, attemptType: "SC2017" });
  expect(testScore).toMatchObject({ attemptType: "SC2017", nextSequence: 1 });
  await visitor.question(testScore, 2, visitor.answerTo(await visitor.question(testScore, 1)));
  expect(await card()).toMatchObject({ pointsAndAwards: { correctAnswers: 1, testScoreID: testScore._id } });

  // Only the clock moves; the learner's part stays as it is. A minute past midnight is enough,
  // because dayOf compares midnights.
  await control("season", { now: "2026-07-02T00:01" });
  // The first concept with more questions than the day's goal.
  expect(await card()).toMatchObject({ day: 13, encodedIDs: ["MAT.ALG.210"] });
  // Today is day 13, so this is day 12 with the card chosen by hand. Two days back is day 11, for
  // which no card was dealt.
  expect(await card("pastday/1")).toMatchObject({ day: 12, encodedIDs: ["MAT.ALG.130"] });
  expect(await card("pastday/2")).toBeUndefined();

  const open = (more = "") => visitor.ask(`get/tests/unit/MAT.ALG.100?skipAttemptedInSC=True${more}`);
  const ids = async (more?: string) =>
    (await open(more)).unit.descendants.map(({ encodedID }: { encodedID: string }) => encodedID);
  // The concept practised for the challenge is missing from the unit's list, until the request
  // names it as one to include.
  expect(await ids()).toEqual(["MAT.ALG.110", "MAT.ALG.120", "MAT.ALG.140"]);
  expect(await ids("&includeConcept=MAT.ALG.130")).toContain("MAT.ALG.130");
});

test("the report's average counts what was answered", async () => {
  await visitor.signIn();
  // Each concept's id with the day of its card.
  const card = { cards: { "MAT.ALG.130": 12 }, branches: ["MAT.ALG"] };
  await control("season", { login: "ada", now: "2026-07-01T09:00", day: 12, enrolledDay: 5, ...card });
  const practice = "practice/Linear-Equations-practice";
  const { testScore } = await visitor.ask(`start/test/${practice}`, { ...adaptive, attemptType: "SC2017" });
  const first = await visitor.question(testScore, 1);
  // The answer to the first question goes along with the request for the second, which is opened
  // but not answered. If it counted, the average would be 50.
  await visitor.question(testScore, 2, visitor.answerTo(first));
  const { summerChallenge } = await visitor.ask("sc/get/reports/summary?attemptType=SC2017");
  expect(summerChallenge.averageScores).toEqual([{ name: "Algebra", averageScore: 100 }]);
});

test("a subject without a new concept goes on with one that was begun, and each day keeps its own figures", async () => {
  await visitor.signIn();
  // The zero is part of the text, so the day must have a single digit.
  const now = (day: number) => `2026-07-0${day}T09:00`;
  await control("season", { login: "ada", now: now(1), day: 12, enrolledDay: 12, branches: ["SCI.LSC"] });
  const card = async (day = "today") =>
    (await visitor.ask(`sc/get/concepts/${day}`)).tests["SCI.LSC"]?.practice;
  const answer = async () => {
    const { testScore } = await visitor.ask(`start/test/${(await card())._id}`, {
      ...adaptive,
      attemptType: "SC2017",
    });
    // Starting the practice again goes on with the same attempt, so the number of the next
    // question comes from the reply.
    const { nextSequence } = testScore;
    const asked = await visitor.question(testScore, nextSequence);
    await visitor.question(testScore, nextSequence + 1, visitor.answerTo(asked));
  };
  await answer();
  await control("season", { now: now(2) });
  // The concept of day 12 with its one correct answer, which comes again on day 13 because the
  // subject has no new one.
  const begun = { encodedIDs: ["SCI.LSC.110"], pointsAndAwards: { correctAnswers: 1 } };
  expect(await card()).toMatchObject({ ...begun, day: 13 });
  for (let more = 0; more < 2; more++) await answer();
  expect(await card()).toMatchObject({ pointsAndAwards: { correctAnswers: 3 } });
  // The earlier card keeps what was reached before the concept came again. The questions left now
  // count for day 13 alone.
  expect(await card("pastday/1")).toMatchObject({ ...begun, day: 12, availableQuestionsCount: 0 });
  const { results } = (await visitor.ask("sc/get/reports/all?attemptType=SC2017")).summerChallenge;
  // The attempt has 3 correct answers by now. Day 13 counts those beyond the 1 stored on its card,
  // which makes 2.
  expect([results[12].correctAnswers, results[13].correctAnswers]).toEqual([1, 2]);

  // With the last question, nothing is left to go on with.
  for (let more = 0; more < 2; more++) await answer();
  await control("season", { now: now(3) });
  // The concept is finished, so dealCards finds nothing to deal for day 14.
  expect(await card()).toBeUndefined();
  const { member } = await visitor.ask("sc/get/concepts/today");
  expect(member.summerChallenge.completed).toEqual(["SCI.LSC"]);
});
