import type { StartedTest } from "../../assessment/attempts/tests";
import { readEvalData } from "../../assessment/grading/eval-data";
import type { AnswerResult, QuestionInstance, TestScore } from "../../assessment/records";
import { toHashString } from "../../runtime/hash";
import { log } from "../../runtime/log";
import { disableCalyra, enableCalyra } from "../../runtime/requests/switches";
import type { Hint } from "../record";
import type { HintsUsed, LabResult, LabSubmission, Labs, ProblemData } from "./sdk";

// Lets an outside lab host follow an attempt: its questions as problems, its answers as their submissions.
// Nothing happens unless the configuration switches it on.

const kinds: Record<string, "choice" | "input"> = {
  "multiple-choice": "choice",
  "true-false": "choice",
  "select-all-that-apply": "choice",
  "short-answer": "input",
  "fill-in-the-blanks": "input",
};

let host: object | undefined;

/** The host's library while the bridge is on. */
const labs = (): Labs | undefined => (enableCalyra() ? globalThis.Labs : undefined);

function kindOf(questionType = ""): "choice" | "input" | undefined {
  const kind = kinds[questionType];
  if (!kind) log(`ERROR: The question type '${questionType}' is not configured for calyra`);
  return kind;
}

const ignore = () => {};

function init(): void {
  if (!enableCalyra()) return;
  try {
    host = new globalThis.Labs!.LabHost();
  } catch {
    disableCalyra();
    log("Disabled the lab communication..");
  }
}

/** Describes the attempt to the host. */
function initialize({ test, testScore }: Partial<StartedTest>): void {
  const lab = labs();
  if (!lab) return;
  if (!test?._id || !testScore?._id || !host) {
    log("No data provided..stopped the lab");
    return;
  }
  const { components, componentResults } = configureSubmissions(testScore)!;
  lab.initialize(host, () => {
    lab.getState((_, state) => state === null && lab.setState({ data: "Hello, Data!" }, ignore));
    lab.setConfiguration({ name: test.title ?? "", data: null, components }, ignore);
    lab.getResults((_, results) => results === null && lab.setResults({ componentResults }, ignore));
  });
}

function configureSubmissions({ submissions = [] }: TestScore) {
  if (!labs()) return undefined;
  const components: object[] = [];
  const componentResults: LabResult[] = [];
  for (const { object: question, sequence, answered = false } of submissions) {
    const problem = question?.questionTypeName && configureQuestion(question, sequence, answered);
    if (!problem) continue;
    components.push(problem);
    componentResults.push(configureQuestionResult(question, sequence, answered)!);
  }
  return { components, componentResults };
}

const dataOf = (question: QuestionInstance, sequence?: number, answered?: boolean): ProblemData => ({
  questionID: toHashString(question.questionID),
  questionType: question.questionTypeName,
  _id: toHashString(question._id),
  sequence,
  answered,
});

function configureQuestion(question: QuestionInstance, sequence?: number, answered?: boolean) {
  const lab = labs();
  const kind = lab && kindOf(question.questionTypeName);
  if (!kind) return undefined;
  const name = question.stem.displayText;
  const hints = (question.hints ?? []).map((text) => ({ text }));
  const data = { ...dataOf(question, sequence, answered), encodedIDs: question.encodedIDs };
  if (kind === "input") return new lab.InputProblem(name, 1, 0, hints, data);
  const choices = (question.responseObjects ?? []).map(({ displayText: text }) => ({
    id: toHashString(text),
    text,
  }));
  const answer = toHashString(readEvalData(question.evalData)?.answer);
  return new lab.ChoiceProblem(name, choices, hints, answer, 1, 1, 0, data);
}

function configureQuestionResult(question: QuestionInstance, sequence?: number, answered?: boolean) {
  const lab = labs();
  const kind = lab && kindOf(question.questionTypeName);
  if (!kind) return undefined;
  const Result = kind === "choice" ? lab.ChoiceProblemResult : lab.InputProblemResult;
  return new Result([], dataOf(question, sequence, answered));
}

interface LabAnswer extends AnswerResult {
  sequence?: number | string;
  practiceType?: string;
  hints?: Hint[];
}

function noteAnswer(answer: LabAnswer): void {
  const lab = labs();
  lab?.getResults((_, results) => {
    if (!results) return;
    const component = results.componentResults.find(
      ({ data }) => String(data?.sequence) === String(answer.sequence),
    );
    if (!component) {
      log(`ERROR: Unable to find the component for the sequence no ${answer.sequence}`);
      return;
    }
    const kind = kindOf(component.data?.questionType);
    if (!kind) return;
    const Attempt = kind === "choice" ? lab.ChoiceProblemAttempt : lab.InputProblemAttempt;
    component.attempts[0] ??= new Attempt([], [], Date.now(), lab.ProblemState.InProgress);
    record(component, answer);
    lab.setResults(results, ignore);
  });
}

/** A practice counts the first answer to a question, a quiz the last; its score stays hidden until the end. */
function record(component: LabResult, { correct, practiceType, ...answer }: LabAnswer): void {
  const attempt = component.attempts[0]!;
  attempt.hintsUsed = hintsUsed(answer.hints ?? []);
  const score = correct === true ? 1 : 0;
  const submission: LabSubmission = {
    score,
    submitTime: Date.now(),
    value: toHashString(score ? answer.correctAnswer : answer.userAnswer),
  };
  if (practiceType === "quiz") {
    attempt.submissions = [{ ...submission, score: 0 }];
    component.data = { ...component.data, score };
  } else if (practiceType === "practice" && attempt.submissions.length === 0) {
    attempt.submissions.push(submission);
  }
}

function hintsUsed(hints: Hint[]): HintsUsed {
  const isViewed = ({ viewed }: Hint) => viewed;
  return hints.some(isViewed) ? hints.map((hint) => (hint.viewed && hint.viewedTime) || null) : [];
}

function endLab(practiceType: string): void {
  const lab = labs();
  lab?.getResults((_, results) => {
    if (!results) return;
    for (const { attempts, data } of results.componentResults) {
      const submission = attempts[0]?.submissions[0];
      if (!submission) continue;
      if (practiceType === "quiz" && data?.score !== undefined) submission.score = data.score;
      attempts[0]!.state = lab.ProblemState.Completed;
    }
    lab.setResults(results, () => lab.done(ignore));
  });
}

export const calyra = {
  init,
  initialize,
  configureSubmissions,
  configureQuestion,
  configureQuestionResult,
  submitAnswer: noteAnswer,
  endLab,
};

declare module "../../runtime/ae" {
  interface Controllers {
    calyra?: typeof calyra;
  }
}
