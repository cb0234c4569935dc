import type { AnswerSynonyms, EvalData, EvalResponse, Policy, QuestionTypeName } from "../records";
import { chooseFeedback } from "./feedback";
import type { Grader } from "./graders";
import { type Marks, markAnswer, WELCOME } from "./marking";
import { sameEntry } from "./same-entry";

/** A learner's answer with what its grading may need. */
export interface LearnerAnswer {
  /** The list of the learner's entries, or its JSON text. */
  userInput?: unknown;
  answerSynonyms?: AnswerSynonyms[];
  /** Used where the evaluation data brings no policies of its own. */
  policies?: Policy[];
}

/** The verdict on one answer, or null where the device can't give one. */
export function grade(question: EvalData, answer: LearnerAnswer, grader: Grader): EvalResponse | null {
  if (!question?.instance) return null;
  const userAnswer = readList(answer.userInput);
  if (userAnswer === undefined) {
    grader.log("Unable to convert user answer to array object");
    return null;
  }
  const correctAnswer = readList(question.instance.answer);
  if (correctAnswer === undefined) {
    grader.log("Unable to convert correct answer to array object");
    return null;
  }

  const { questionTypeName: type } = question;
  const policies = question.policies ?? answer.policies;
  const rules = { policies, limitFloatPrecision: grader.roundsNumbers(type) };
  const variants = { ...rules, allowVariants: true, answerSynonyms: answer.answerSynonyms };

  // An answer that is no list matches nothing, such as the number that the arithmetic exercise gives.
  const areLists = Array.isArray(userAnswer) && Array.isArray(correctAnswer);
  const user: unknown[] = Array.isArray(userAnswer) ? userAnswer : [];
  const accepted: unknown[] = Array.isArray(correctAnswer) ? correctAnswer : [];
  const known = { accepted, options: question.instance.responseObjects };
  const isContribution = type === "discussion" && grader.welcomesDiscussion;

  const marks = isContribution ? WELCOME : markAnswer(type, user, accepted, sameEntry(type, known, rules));
  const isRight = marks.correct && (areLists || isContribution);
  const isVariant =
    !isRight &&
    question.allowVariants === true &&
    accepted.some((other) => sameEntry(type, known, variants)(user[0], other));
  const correct = isRight || isVariant;
  const evalAnswers = marks.entries.length > 0 ? marks.entries : [correct];

  return {
    correct,
    userAnswer,
    evalAnswers,
    correctAnswer: isContribution ? userAnswer : withFoundMarked(type, correctAnswer, marks),
    correctAnswerFormatted: question.answer,
    ...chooseFeedback(
      {
        responseObjects: question.instance.responseObjects,
        userAnswers: isVariant ? accepted : user,
        questionTypeName: type,
        policies,
        evalAnswers,
      },
      marks,
      grader,
    ),
  };
}

/** A list of the grading's own, or whatever else the JSON text holds; undefined when it holds nothing. */
function readList(value: unknown): unknown {
  if (Array.isArray(value)) return [...value];
  try {
    return JSON.parse(String(value ?? ""));
  } catch {
    return undefined;
  }
}

/** Marks the accepted answers of a text that the learner found, for the display of the solution. */
function withFoundMarked(type: QuestionTypeName, accepted: unknown, { found }: Marks): unknown {
  if (type === "drag-and-drop" || !Array.isArray(accepted)) return accepted;
  const isFound = (entry: unknown) => typeof entry === "object" && found.includes(entry);
  return accepted.map((entry) => (isFound(entry) ? { ...entry, answered: true } : entry));
}
