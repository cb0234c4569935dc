import type { QuizAnswerCall } from "../../assessment/attempts/last-answer";
import type { EvalResponse } from "../../assessment/records";
import { keepAnswer } from "../../attempt/kept/store";
import { answerFault } from "../../questions/answer-fault";
import { bridge } from "../../questions/bridge";
import { hasNumberField } from "../../questions/fields";
import { question as kinds } from "../../questions/registry";
import { tappedRow } from "../../questions/tapped-row";
import { leadToVerdict } from "../../questions/verdict";
import { gup } from "../../runtime/address/addresses";
import { base64encode } from "../../runtime/encoding";
import { logAnswer } from "../events";
import type { QuizAnswer } from "../interface";
import { state, update } from "../store";
import { askQuestion, offerLostAgain, timeSpent } from "./actions";
import { type Course, type Flow, running } from "./course";
import { isLast, type Mark } from "./state";

/** A tap on the answers. */
export function choose(event: Event): void {
  const row = tappedRow(event);
  const course = running();
  const { mode, question } = state().quiz;
  if (!row || !course || mode !== "question") return;
  clearAlert();
  const renderer = kinds.get(question!.questionTypeName);
  if (renderer?.choose(row, course.host) && renderer.answeredBy === "choice") submit();
}

export function clearAlert(): void {
  if (state().quiz.alert) update({ quiz: { alert: "" } });
}

/** Sends the answer when it is whole; says what is missing otherwise. */
export function submit(): void {
  const course = running();
  const { question, mode, shown } = state().quiz;
  if (!course || !question || mode !== "question") return;
  const { flow, record, host } = course;
  const type = question.questionTypeName;
  const userInput = bridge.render.getUserInput({ baseQuestion: host, questionTypeName: type });
  const alert =
    kinds.get(type)?.answeredBy !== "itself" &&
    answerFault(JSON.parse(userInput), {
      type,
      wantsNumber: hasNumberField(question.questionContainer),
      numberAlert: flow.numberAlert,
    });
  if (alert) {
    update({ quiz: { alert } });
    return;
  }
  course.watch?.stop();
  const { submissions = [] } = record.testScoreObj;
  Object.assign(record, {
    sequence: shown,
    testScoreID: record.testScoreObj._id,
    questionInstanceID: question._id,
    questionID: question.questionID,
    evalData: question.evalData,
    submission: submissions[shown - 1] ?? {},
  });
  update({ quiz: { mode: "sending", alert: "" } });
  const data = { userInput, questionInstanceID: question._id };
  submitResponse(flow, { data, testData: record, ...flow.base() });
}

/** Has an answer of the running quiz marked, and goes on to the next question. */
export function submitResponse(flow: Flow, answer: QuizAnswer): void {
  const course = running();
  if (course?.flow !== flow) return;
  course.evalResult = null;
  const data = answerRequest(answer);
  keepAnswer(data);
  flow.submitAnswer({
    data,
    success: (verdict) => running() === course && takeVerdict(course, data, verdict),
    networkIssue: () => running() === course && offerLostAgain(),
  });
}

function answerRequest({ data, testData: record, ...base }: QuizAnswer) {
  const { nextQuestionResponse: question, submission = {}, evalData } = record;
  const { sequence, questionInstanceID, questionID } = record;
  submission.sequence ??= sequence;
  submission.questionInstanceID ??= questionInstanceID;
  submission.questionID ??= questionID;
  const spFor = gup("spaced").toLowerCase() === "true" && gup("spFor");
  return {
    sequence,
    practiceType: record.practiceType,
    eid: question?.encodedIDs?.[0] ?? "",
    ...base,
    questionID: question?.questionID,
    questionInstanceID: data.questionInstanceID,
    userInputEnc: base64encode(data.userInput),
    userInput: data.userInput,
    timeSpent: timeSpent(),
    testScoreID: record.testScoreID,
    testScoreObj: record.testScoreObj,
    submission,
    ...(evalData && { evalData }),
    ...(spFor && { spFor }),
    submitLastAnswer: isLast(state().quiz),
  } satisfies QuizAnswerCall["data"];
}

export function markOf(verdict: EvalResponse | null): Mark {
  if (verdict?.correct === undefined) return "skipped";
  return verdict.correct ? "right" : "wrong";
}

function takeVerdict(course: Course, data: ReturnType<typeof answerRequest>, graded: EvalResponse | null) {
  const { flow, record } = course;
  // Long-hand arithmetic judges itself, and hands in only what is right. Its answer can't be graded.
  const isWorkedOut = kinds.get(record.nextQuestionResponse?.questionTypeName ?? "")?.answeredBy === "itself";
  const verdict = graded && isWorkedOut ? { ...graded, correct: true, evalAnswers: [true] } : graded;
  const mark = markOf(verdict);
  logAnswer(flow, record, { mark, eid: data.eid, timeSpent: data.timeSpent });
  if (!data.submitLastAnswer) {
    const { timeSpent, userInputEnc, userInput, questionInstanceID, sequence } = data;
    const { correct, userAnswer, correctAnswer } = verdict ?? {};
    course.evalResult = {
      timeSpent,
      userInputEnc,
      userInput,
      correct,
      userAnswer,
      correctAnswer,
      questionInstanceID,
      sequence,
    };
  }
  renderFeedback(verdict, mark);
  if (!data.submitLastAnswer) askQuestion(state().quiz.shown + 1);
}

/** Shows how the answer was. */
export function renderFeedback(verdict: EvalResponse | null, mark: Mark): void {
  const course = running();
  const { question, marks, shown } = state().quiz;
  if (!course || !question) return;
  if (verdict) kinds.get(question.questionTypeName)?.render.feedback(verdict, undefined, course.host);
  // Replaces the mark of this question, since an answer may be sent again.
  update({ quiz: { mode: "verdict", marks: [...marks.slice(0, shown - 1), mark] } });
  course.flow.marked?.(mark);
  if (verdict) leadToVerdict(question.questionContainer!);
}
