import { ae } from "../runtime/ae";
import { log } from "../runtime/log";
import * as answers from "./attempts/answers";
import * as diagnostic from "./attempts/diagnostic";
import * as memoryBoost from "./attempts/memory-boost";
import * as nextPractices from "./attempts/next-practices";
import * as questionInstances from "./attempts/question-instances";
import * as testScores from "./attempts/test-scores";
import * as tests from "./attempts/tests";
import { concept, question, questionInstance, quiz } from "./callbacks";
import { compareAnswer } from "./grading/compare-answer";
import { evaluate, getFeedbackFromUserAnswer } from "./grading/evaluate";
import { getPolicyValue } from "./grading/policies";
import { practiceLib } from "./grading/practice-lib";
import { member } from "./member";
import * as taxonomy from "./taxonomy";

/** Each client says in the console that it is there. */
const announced = (name: string) => ({ init: () => log(`initializing ${name} services...`) });

const { getScoredTest, ...scores } = testScores;
const { testQuestion, getTest, ...testOperations } = tests;
const { reviewsQuestion, ...nextOperations } = nextPractices;
const { renderFields, ...instances } = questionInstances;
const { getDiagnostic, diagnosticQuestion, viewedPath, submitDiagnosticAnswer, ...diagnosticReports } =
  diagnostic;
const { getMemoryBoost, submitBoostAnswer, ratingPath, offerPath, boostPath, ...boosts } = memoryBoost;

const clients = {
  member,
  questionInstance: {
    init() {
      log("initializing question instance services...");
      log(`API_SERVER_URL=${API_SERVER_URL}`);
    },
    ...instances,
    ...questionInstance,
    ...answers,
    /** For callers outside this source: the page's attempt records the answer unless they do it themselves. */
    submitAnswer: (call: answers.SubmitAnswerCall) =>
      answers.submitAnswer({ record: ae.controllers.tv?.recordAnswerInTestScore, ...call }),
    evaluate,
    compareAnswer,
    getFeedbackFromUserAnswer,
    getPolicyValue,
  },
  question: { ...announced("question"), ...question },
  test: { ...announced("test"), ...testOperations, ...nextOperations, ...quiz },
  testScores: { ...announced("test scores"), ...scores, getTestInfo: getScoredTest },
  diagnosticTest: {
    ...announced("test scores"),
    ...diagnosticReports,
    getTestInfo: getDiagnostic,
    submitAnswer: submitDiagnosticAnswer,
  },
  spacedPractice: {
    ...announced("test scores"),
    ...boosts,
    getTestInfo: getMemoryBoost,
    submitAnswer: submitBoostAnswer,
  },
  concept: { init() {}, ...concept },
};

/** Publishes the clients and functions that other people's pages call. */
export function publishAssessment(): void {
  Object.assign(ae.services, clients, { taxonomy });
  for (const client of Object.values(clients)) client.init();

  globalThis.practiceLib = practiceLib;
  // Not enumerable, so that no loop over a text's fields meets it.
  Object.defineProperty(String.prototype, "myReplace", {
    value: replaceLiterally,
    configurable: true,
    writable: true,
  });
}

/** Replaces the text as it stands: neither argument is read as a pattern. */
function replaceLiterally(this: string, pattern: string, replacement: string): string {
  return this.replaceAll(pattern, () => replacement);
}

type Clients = typeof clients;
declare module "../runtime/ae" {
  interface AttemptController {
    recordAnswerInTestScore: NonNullable<answers.SubmitAnswerCall["record"]>;
  }
  interface Services extends Partial<Clients> {
    taxonomy?: typeof taxonomy;
  }
}

declare global {
  var practiceLib: typeof import("./grading/practice-lib").practiceLib | undefined;
  interface String {
    /** For others' scripts; inside this source, `replaceAll` with a function does it. */
    myReplace?(pattern: string, replacement: string): string;
  }
}
