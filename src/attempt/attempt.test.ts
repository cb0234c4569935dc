/*
 * Plays whole attempts against the local service, with a scripted player in place of the real one.
 * A filter stops each render and submit request and puts it in `pending`; the test then ends it
 * with a fate of its choice, and the callbacks of that request drive the attempt on. What the
 * player is told to show lands in `screen`, calls it doesn't know land in `asked`, and `reached`
 * collects the answers the service has got. A test starts with `begin`, and most steps after it
 * are an `answer` or an `end`. The last test leaves the choice of steps and fates to seeded dice.
 */
import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { Dice } from "../../local-service/questions/dice";
import { answerNext } from "../../tests/setup/service";
import { until } from "../../tests/setup/until";
import { ads } from "../analytics/ads/controller";
import { readEvalData } from "../assessment/grading/eval-data";
import { practiceLib } from "../assessment/grading/practice-lib";
import { publishAssessment } from "../assessment/publish";
import type { QuestionInstance, TestScore } from "../assessment/records";
import { addPreFilter, type HttpRequest, type RequestSettings } from "../platform/http";
import { ae, type PlayerView } from "../runtime/ae";
import { encryptData } from "../runtime/encoding";
import { lostRequests } from "../runtime/requests/retry";
import { holdsUnsentAnswers } from "../runtime/requests/unsent-answers";
import { submitAndCheckResponse } from "./answers/sending";
import { course } from "./course";
import { keptOf } from "./kept/store";
import { init } from "./opening/opening";
import { startTest } from "./opening/start";
import type { AttemptPage } from "./page";
import { publishAttempt } from "./publish";
import { nextQuestion, prevQuestion, renderCurrentQuestion } from "./questions/next";
import { renderQuestionInTest, renderQuestionSuccess } from "./questions/showing";
import { getHintByIndex, getTestData, setHintAsViewed } from "./record";
import { submitTest } from "./submission/submission";
import { initPracticeWidget } from "./widget/first-question";

const testData = getTestData();

// A learner takes attempts at the local service. Each request waits until the test says how it ends.

/** How a request ends. */
type Fate = "answered" | "lost" | "replyLost" | "failed" | "refused" | "troubled" | "empty";
let pending: RequestSettings[] = [];
/** Question instances whose answers have reached the service. */
let reached = new Set<string>();

// Only render and submit requests are held back. Others, such as the start of an attempt, go
// through, so `begin` can wait for them without the test ending anything.
addPreFilter((settings, _, request) => {
  if (!/\/(render|submit)\//.test(settings.url)) return;
  request.abort();
  pending.push(settings);
});

async function end(request: RequestSettings, fate: Fate = "answered"): Promise<void> {
  // The request leaves `pending` before its callbacks run or the service is asked, so it can't be
  // ended twice, and requests the callbacks send are added to the new list.
  pending = pending.filter((other) => other !== request);
  // Status 0 with readyState 0 stands for a request that got no reply, and 500 with readyState 4
  // for a reply that is an error.
  const failed = (status: number, readyState: number) => {
    request.error?.({ status, readyState } as HttpRequest, "error", "");
    request.complete?.({ status, readyState } as HttpRequest, "error");
  };
  if (fate === "lost") return failed(0, 0);
  if (fate === "failed") return failed(500, 4);
  // Both replies are made up here without asking the service, so the answers in the request don't
  // count as reached. HTTP succeeds with 200, and only the body tells that something is amiss.
  if (fate === "refused" || fate === "empty") {
    const reply =
      fate === "empty"
        ? { responseHeader: { status: 0 }, response: {} }
        : { responseHeader: { status: 16006 }, response: { message: "Out of order" } };
    request.success?.(reply, "success", {} as HttpRequest);
    request.complete?.({ status: 200, readyState: 4 } as HttpRequest, "success");
    return;
  }
  const form = new URLSearchParams(String(request.data));
  const reply = await fetch(request.url, { method: "POST", body: form });
  // The answers count as reached before the fate of the reply is looked at: with "replyLost" and
  // "troubled" the service has them, though the page can't know it.
  for (const id of answersIn(form)) reached.add(id);
  if (fate === "replyLost") return failed(0, 0);
  // The service has recorded the answer, but replies with an error.
  const trouble = { responseHeader: { status: 10001 }, response: { message: "Internal error" } };
  request.success?.(fate === "troubled" ? trouble : await reply.json(), "success", {} as HttpRequest);
  request.complete?.({ status: 200, readyState: 4 } as HttpRequest, "success");
}

/**
 * An answer can travel in three ways: posted by itself, as the result sent along with another
 * request, or among the submissions of the attempt's score. All three are looked at, and ids that
 * are absent are dropped.
 */
function answersIn(form: URLSearchParams): string[] {
  const read = (name: string) =>
    JSON.parse(atob((form.get(name) ?? "e30=").replaceAll("-", "+").replaceAll("_", "/")));
  // An attempt's submissions also hold questions without an answer, so the filter on `answered`
  // below keeps those from counting as reached.
  const inAttempt: NonNullable<TestScore["submissions"]> = read("testScoreEnc").submissions ?? [];
  return [
    form.get("questionInstanceID"),
    read("evalResultEnc").questionInstanceID,
    ...inAttempt.filter(({ answered }) => answered).map(({ questionInstanceID }) => questionInstanceID),
  ].filter(Boolean);
}

/** What the player shows the learner. */
interface Screen {
  question?: QuestionInstance;
  feedback?: boolean;
  retry?: () => void;
  /** The answer was refused, and another one is asked for. */
  asksAgain?: boolean;
  submitted?: TestScore;
}
let screen: Screen = {};
let clock = 0;
/** What else the attempt asked of the player. */
let asked: string[] = [];

const settings = (policies: Record<string, unknown>) =>
  JSON.stringify(Object.entries(policies).map(([name, value]) => ({ name, value })));

/** The player, as far as the course of an attempt needs one. */
function player(): PlayerView {
  const view = {
    getTestType: () => "practice",
    isMobileView: () => false,
    getTime: () => clock,
    getAdaptiveQuestionTimeSpent: () => 5,
    getMouseMoves: () => ({ cnt: 0, distance: 0 }),
    getContextEIDs: () => "MAT.ALG.210",
    getPolicyValue: () => true,
    showRetryButton() {
      // The callback is looked up when the learner presses the button, not when it appears, so a
      // press repeats whatever the queue holds by then.
      screen.retry = () => lostRequests.queue.retryCallback?.();
    },
    showCompletionPage: ({ testScore }: { testScore: TestScore }) => {
      screen = { submitted: testScore };
    },
    render: {
      question(question: QuestionInstance) {
        practiceLib.loadPractice(question);
        screen = { question };
      },
      feedback() {
        screen.feedback = true;
        // In an adaptive attempt the next question is asked for as soon as the verdict shows. It
        // stays off the screen until the test calls `renderQuestionSuccess`.
        if (assessment_configs.isAdaptive()) nextQuestion({ loadAutomatically: true });
      },
      completion: () => submitTest(),
      questionError(_: string, retry: () => void) {
        screen.retry = retry;
      },
      submitResponseError(_: string, retry?: () => void) {
        if (retry) screen.retry = retry;
        else screen.asksAgain = true;
      },
      error(message: string, retry?: () => void) {
        asked.push(`error ${message}`);
        // With a retry the message takes the place of the whole screen, question and all, so the
        // retry is the learner's only way on.
        if (retry) screen = { retry };
      },
    },
  };
  // A member the player lacks becomes a function that notes its name and arguments in `asked`, as
  // in "error Out of order", and returns undefined. Questions such as `isPreviewQuestion` thus
  // come out as no, which leads answers down the ordinary path.
  const noting = (members: object) =>
    new Proxy(members, {
      get: (_, name: string) =>
        Reflect.get(members, name) ??
        ((...values: unknown[]) => void asked.push([name, ...values].join(" "))),
    });
  return noting({ ...view, render: noting(view.render) }) as PlayerView;
}

function rightAnswer({ evalData }: QuestionInstance): string {
  const { instance, questionTypeName } = readEvalData(evalData)!;
  const answers = typeof instance.answer === "string" ? JSON.parse(instance.answer) : instance.answer;
  // A short answer lists alternatives, and one of them is enough: ["4","four"] gives '["4"]'.
  // Elsewhere each entry is a blank of its own, and a nested list holds its alternatives:
  // [["2","2.0"],"5"] gives '["2","5"]'.
  const given = questionTypeName === "short-answer" ? answers.slice(0, 1) : answers;
  return JSON.stringify(given.map((answer: unknown) => (Array.isArray(answer) ? answer[0] : answer)));
}

beforeAll(async () => {
  ads.init();
  publishAssessment();
  // Every member of this page is a function that does nothing, so the attempt can call on it
  // freely.
  publishAttempt(new Proxy({} as AttemptPage, { get: () => () => {} }));
  ae.views.tv = player();
  init();
  // The goal of an adaptive attempt is unknown until these properties have come, so no test may
  // begin earlier.
  await until(() => expect(ae.controllers.tv?.getProperties()).toHaveProperty("properties"));
});
beforeEach(() => {
  localStorage.clear();
  pending = [];
  asked = [];
  screen = {};
  reached = new Set();
});

const practice = "practice/Linear-Equations-practice";
const adaptive = { immediate_evaluation: true, adaptive: true };

/**
 * Starts an attempt and asks for its next question. `inApp` makes the device process answers
 * offline, and `anew` set to false takes up the attempt that is already there.
 */
async function begin(policies: Record<string, unknown>, { inApp = false, anew = true } = {}): Promise<void> {
  Object.assign(assessment_configs, { PROCESS_OFFLINE: inApp, APP_MODE: inApp });
  assessment_configs.setAdaptive("adaptive" in policies);
  // The record is shared by the tests, so a result left by the one before is cleared; otherwise it
  // could go along with this attempt.
  testData.evalResult = null;
  await new Promise<void>((started) => {
    startTest({
      testPerma: practice,
      testType: "practice",
      data: { policies: settings(policies), ...(anew && { restartActivity: true }) },
      success: () => started(),
    });
  });
  renderQuestionInTest({ sequence: testData.testScoreObj?.nextSequence });
}

/**
 * Goes through the same entry as a learner's tap, so a second answer to a question that has got
 * one is dropped.
 */
function answer(userInput = rightAnswer(screen.question!)): void {
  const questionInstanceID = screen.question!._id;
  submitAndCheckResponse({ testType: "practice", data: { userInput, questionInstanceID } });
}

/**
 * Cuts the address up to "/api/" and the ids of 24 characters, which differ from run to run; what
 * is left reads like "submit/answer/10".
 */
const paths = () => pending.map(({ url }) => url.replace(/.*\/api\/|\/\w{24}/g, ""));

test("an attempt submitted while the next question is on its way waits for it, and is sent once", async () => {
  await begin(adaptive);
  await end(pending[0]!);
  const first = screen.question;
  answer();
  expect(paths()).toEqual(["render/questionInstance/test/2"]);

  // Question 2 is on its way and carries the answer, so both calls must wait for it. The waiting
  // submission then goes out once, and question 2 is never shown.
  submitTest();
  submitTest();
  expect(paths()).toEqual(["render/questionInstance/test/2"]);
  await end(pending[0]!);
  renderQuestionSuccess();
  expect(screen.question).toBe(first);
  expect(paths()).toEqual(["submit/test"]);
  await end(pending[0]!);
  submitTest();
  expect(screen.submitted).toMatchObject({ score: 1 });
  expect(paths()).toEqual([]);
});

test("only the answer that completes the goal is posted by itself", async () => {
  await begin(adaptive);
  for (let sequence = 1; sequence <= 10; sequence++) {
    // Each of the first nine answers travels with the request for the next question, so that
    // request is the only one pending. The tenth reaches the goal, no question follows to carry
    // it, and it goes out alone.
    expect(paths()).toEqual([`render/questionInstance/test/${sequence}`]);
    await end(pending[0]!);
    if (sequence > 1) renderQuestionSuccess();
    answer();
  }
  expect(paths()).toEqual(["submit/answer/10"]);
  await end(pending[0]!);
  expect(screen.feedback).toBe(true);
});

test("an answer that was recorded, but whose reply was an error, goes again as it was", async () => {
  await begin(adaptive);
  for (let sequence = 1; sequence <= 10; sequence++) {
    await end(pending[0]!);
    if (sequence > 1) renderQuestionSuccess();
    answer();
  }
  await end(pending[0]!, "troubled");
  // The service may have the first answer, so the question stays closed and this one must be
  // dropped. A streak of 10 at the end shows that the repeated answer counted once.
  answer('["another"]');
  expect(paths()).toEqual([]);
  screen.retry!();
  expect(paths()).toEqual(["submit/answer/10"]);
  await end(pending[0]!);
  expect(screen).toMatchObject({ feedback: true });
  expect(testData.testScoreObj).toMatchObject({ streak: 10 });
});

test.each<Fate>(["refused", "empty"])(
  "when the reply to Next is %s, Next asks again, and the answer isn't lost",
  async (fate) => {
    await begin(adaptive);
    await end(pending[0]!);
    const first = screen.question!;
    answer();
    await end(pending[0]!, fate);
    // Neither reply brought a question, so pressing Next sends the request again with the answer
    // still in it, and the first question stays on screen meanwhile.
    renderQuestionSuccess();
    expect(screen.question).toBe(first);
    await end(pending[0]!);
    expect(screen.question?.sequence).toBe(2);
    expect([...reached]).toEqual([first._id]);
  },
);

test("a submission that was refused goes again when its learner asks for it", async () => {
  await begin(adaptive);
  await end(pending[0]!);
  submitTest();
  await end(pending[0]!, "refused");
  expect(asked).toContain("error Out of order");
  expect(paths()).toEqual([]);
  screen.retry!();
  // The retry has already asked for the submission, so this call must not add a second request.
  submitTest();
  expect(paths()).toEqual(["submit/test"]);
  await end(pending[0]!);
  expect(screen.submitted).toBeDefined();
});

test("an answer that is refused when it is sent again stays on the device until the attempt is in", async () => {
  await begin({ immediate_evaluation: true, max_questions: 4 });
  await end(pending[0]!);
  answer();
  await end(pending[0]!, "lost");
  lostRequests.queue.retryCallback?.();
  await end(pending[0]!, "refused");
  // The device has already given the verdict, so a refusal can't ask for another answer. The
  // answer stays kept and goes in with the attempt, after which nothing is kept any more.
  expect(keptOf(testData.testScoreID)?.answers).toHaveLength(1);
  submitTest();
  await end(pending[0]!);
  expect(keptOf(testData.testScoreID)).toBeUndefined();
});

test("a late question doesn't take the place of the one asked for after it", async () => {
  await begin({ immediate_evaluation: true, max_questions: 4 });
  await end(pending[0]!);
  nextQuestion();
  // Question 2 hasn't arrived, so both calls count from question 1, and going back from 1 in an
  // attempt of four wraps round to 4.
  prevQuestion();
  expect(paths()).toEqual(["render/questionInstance/test/2", "render/questionInstance/test/4"]);
  const [late, wanted] = pending;
  await end(wanted!);
  await end(late!);
  expect(screen.question?.sequence).toBe(4);
  expect(testData).toMatchObject({ sequence: 4, submission: { sequence: 4 } });
});

test("answers that only the phone has outlive the page", async () => {
  const plain = { immediate_evaluation: true, max_questions: 2 };
  await begin(plain, { inApp: true });
  // In the app the question is on screen without a request having to be ended first.
  const first = screen.question!;
  answer();
  const goingOn = begin(plain, { inApp: true, anew: false });
  // `begin` settles only once the start has succeeded, and a held request goes nowhere by itself,
  // so `goingOn` is awaited after this request has been ended.
  await expect.poll(() => pending).toHaveLength(1);
  await end(pending[0]!);
  await goingOn;
  expect(screen.question?.sequence).toBe(2);
  answer();
  expect(nextQuestion()).toBeUndefined();
  await end(pending[0]!);
  expect(reached).toContain(first._id);
  expect(screen.submitted).toMatchObject({ score: 2 });
});

test("another try keeps the hints' marks and counts up", async () => {
  await begin({ immediate_evaluation: true, max_questions: 4 });
  await end(pending[0]!);
  setHintAsViewed(0);
  answer('["no"]');
  renderCurrentQuestion();
  // The request of the wrong answer may still be pending, so the newest one is taken, which brings
  // the question back.
  await end(pending.at(-1)!);
  expect(screen.question).toMatchObject({ sequence: 1, attemptNum: 2 });
  expect(getHintByIndex(0)).toMatchObject({ viewed: true });
});

test("a quiz's clock only runs from its first question on", async () => {
  // This reading belongs to the time before the first question. Were it taken as the start, the
  // time spent would be huge instead of 480 - 465 = 15.
  clock = 1_700_000_000;
  await begin({ immediate_evaluation: false, max_questions: 4 });
  clock = 480;
  await end(pending[0]!);
  clock = 465;
  const { _id: questionInstanceID } = screen.question!;
  submitAndCheckResponse({ testType: "quiz", data: { userInput: '["A"]', questionInstanceID } });
  expect(testData.testScoreObj?.submissions?.[0]).toMatchObject({ answered: true, timeSpent: 15 });
});

const { ERROR_CODES } = assessment_configs;
// The first two refusals show words of the player's own. A paused practice and the unknown status
// 1234 show the message the service sent.
test.each([
  [
    ERROR_CODES.MAXIMUM_ATTEMPT_REACHED,
    "error You have exhausted all allowed attempts for this test.",
    "backButton",
  ],
  [
    ERROR_CODES.NO_TEST_RESTART,
    "error You can only restart practice for this concept 3 times.",
    "backButton",
  ],
  [ERROR_CODES.MAXIMUM_TRIAL_ATTEMPT_REACHED, "showSignUpDialog"],
  [ERROR_CODES.PRACTICE_PAUSED, "error Out of order"],
  [1234, "error Out of order"],
])("a start refused with %i", async (status, ...answers) => {
  await answerNext(`/assessment/api/start/test/${practice}`, {
    status,
    response: { message: "Out of order" },
  });
  const error = vi.fn();
  startTest({ testPerma: practice, testType: "practice", error });
  await until(() => expect(error).toHaveBeenCalled());
  // The whole list is compared, so any further call the player has no member for would fail the
  // test too.
  expect(asked).toEqual(answers);
});

test("the practice widget's first question gets its attempt with its answer, and its number right after", async () => {
  await begin(adaptive);
  await end(pending[0]!);
  const solution = encryptData("Because");
  const nextItem = { ...screen.question!, sequence: 1, hints: ["Look"], solution };
  asked = [];
  course.isInPracticeWidget = true;
  course.firstQuestion = true;
  initPracticeWidget({ test: { _id: testData.testID, questionsCount: 25, nextItem } });
  // The item came with sequence 1 and a hint, but before there is an attempt the question stands
  // at 0 without hints.
  expect(testData).toMatchObject({ sequence: 0, hints: [], solution: { content: "Because" } });

  answer();
  expect(paths()).toEqual(["render/questionInstance/test/1"]);
  // This reply brings the attempt. Only now can the answer be filed under number 1 and go along
  // with the request for question 2.
  await end(pending[0]!);
  expect(paths()).toEqual(["render/questionInstance/test/2"]);
  expect(testData.evalResult).toMatchObject({ sequence: 1 });
  await end(pending[0]!);
  renderQuestionSuccess();
  expect(screen.question?.sequence).toBe(2);
  // `course` is shared by the tests, and `beforeEach` doesn't reset it.
  course.isInPracticeWidget = false;
});

test.each<Fate>(["answered", "refused", "lost"])(
  "the answer to the practice widget's last question waits for the next one (%s)",
  async (fate) => {
    await begin(adaptive);
    await end(pending[0]!);
    const last = screen.question!;
    course.isWidgetLastQuestion = true;
    answer();
    // The answer isn't sent yet: it waits in `course.sendWaitingAnswer` until this request has
    // brought its question.
    expect(paths()).toEqual(["render/questionInstance/test/2"]);
    await end(pending[0]!, fate);
    screen.retry?.();
    // Ending one request can send another, so the loop runs until none is left.
    while (pending.length) await end(pending[0]!);
    expect(screen).toMatchObject({ question: last, feedback: true });
    expect([...reached]).toEqual([last._id]);
  },
);

// The network loses requests and replies, fails, and lets later requests overtake earlier ones. Whatever it does, the
// service must end with every answer, and the page must know which ones are still to come.
const modes: [name: string, inApp: boolean, policies: Record<string, unknown>][] = [
  ["adaptive in the app", true, adaptive],
  ["adaptive on the web", false, adaptive],
  ["with feedback in the app", true, { immediate_evaluation: true, max_questions: 6 }],
  ["with feedback on the web", false, { immediate_evaluation: true, max_questions: 6 }],
  ["without feedback on the web", false, { immediate_evaluation: false, max_questions: 6 }],
];
/**
 * Five modes with six seeds each make 30 runs. The seed feeds the dice that make each choice, and
 * it stands in the test's name.
 */
const runs = modes.flatMap((mode) => [1, 2, 3, 4, 5, 6].map((seed) => [...mode, seed] as const));

test.each(runs)("every answer arrives: %s (%s, %j, run %i)", async (_, inApp, policies, seed) => {
  const dice = new Dice(seed);
  const given = new Map<string, string>();
  const wanted = dice.one([3, 6, 11]);
  await begin(policies, { inApp });

  const answerOnce = (question: QuestionInstance) => {
    const userInput = dice.one([true, true, false]) ? rightAnswer(question) : '["no"]';
    // An answer given after a refusal replaces the refused one, as the service must end with the
    // latest. The second tap is left out on purpose: were it taken, the comparison at the end
    // would fail.
    given.set(question._id, userInput);
    screen.asksAgain = false;
    answer(userInput);
    // A second tap on another option comes too late.
    if (screen.question === question) answer('["second"]');
  };
  // An adaptive attempt has asked for its next question along with the verdict and only has to
  // show it; the others must ask for it now.
  const goOn = () => (assessment_configs.isAdaptive() ? renderQuestionSuccess() : nextQuestion());

  for (let step = 0; !screen.submitted; step++) {
    // A learner who can always do something but never finishes would loop without end; the limit
    // turns that into a failure.
    expect(step, "the learner waits for ever").toBeLessThan(500);
    // Each pending request is a move of its own, so a later one may end before an earlier one.
    const moves: (() => unknown)[] = pending.map(
      (request) => () =>
        end(
          request,
          dice.one([
            "answered",
            "answered",
            "answered",
            "lost",
            "replyLost",
            "failed",
            "refused",
            "troubled",
          ]),
        ),
    );
    // A retry comes first, then a question that needs an answer, then submitting or going on.
    // Without feedback the attempt moves on by itself, and is submitted through `completion`.
    const { question, feedback, retry } = screen;
    if (retry) {
      moves.push(() => {
        // Cleared before the call, because the retry may put a new one on the screen at once.
        screen.retry = undefined;
        retry();
      });
    } else if (question && (screen.asksAgain || !given.has(question._id)))
      moves.push(() => answerOnce(question));
    else if (feedback && given.size >= wanted) moves.push(() => submitTest());
    else if (feedback && !pending.length) moves.push(goOn);
    expect(moves, "nothing is left to do").not.toEqual([]);
    await dice.one(moves)();

    // Checked after each step: an answer the service lacks must be known to the page as unsent,
    // unless it was refused and its learner is asked for another.
    const missing = [...given.keys()].filter((id) => !reached.has(id));
    if (missing.length && !screen.asksAgain)
      expect(holdsUnsentAnswers(), "a reload would lose an answer").toBe(true);
  }
  // The submitted score must hold exactly the answers given, each with its own input, and nothing
  // may be left to send.
  const held = screen.submitted.submissions!.filter(({ answered }) => answered);
  expect(new Map(held.map(({ questionInstanceID, userInput }) => [questionInstanceID, userInput]))).toEqual(
    given,
  );
  expect(holdsUnsentAnswers()).toBe(false);
});
