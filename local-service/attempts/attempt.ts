import { usualQuizTime } from "../../src/assessment/attempts/quiz-time.ts";
import { grade } from "../../src/assessment/grading/grade.ts";
import { practiceGrader } from "../../src/assessment/grading/graders.ts";
import { getPolicyValue } from "../../src/assessment/grading/policies.ts";
import type {
  AnswerResult,
  EvalResponse,
  PointsAndAwards,
  Policy,
  Submission,
} from "../../src/assessment/records.ts";
import { objectId } from "../ids.ts";
import type { Test } from "../practices/test.ts";
import type { Question } from "../questions/bank.ts";
import { Dice } from "../questions/dice.ts";
import { evalDataOf, type ServedQuestion, type ServedQuestions } from "../questions/served.ts";
import { answerSynonyms } from "../questions/synonyms.ts";
import { firstSkill, skillAfter, suitable } from "./level.ts";

/** An answer as a device hands it in, alone or inside the record of its attempt. */
export interface HandedIn {
  questionInstanceID?: string;
  sequence?: number | string;
  /** JSON text. */
  userInput?: string;
  timeSpent?: number | string;
}

/**
 * How many right answers complete a practice: 10, or 7 for a card of the summer challenge, but never more than it has
 * questions.
 */
export const goalOf = (questionsCount: number, attemptType?: string) =>
  Math.min(attemptType ? 7 : 10, questionsCount);

interface Place {
  served: ServedQuestion;
  submission?: Submission;
}

/** One attempt of one learner at a test: what was asked, what was answered, and what follows from it. */
export class Attempt {
  readonly id: string;
  startedAt = new Date();
  submittedAt?: Date;
  /** When its goal was reached. */
  learnedAt?: Date;
  /** Handle of the collection in which it was begun. */
  collection = "";
  /** Names the summer challenge for which it was begun. */
  attemptType?: string;
  /** The ids of the groups whose learning platform has its score. */
  readonly reportedTo: number[] = [];
  skill = firstSkill;
  streak = 0;
  topStreak = 0;
  readonly policies: Policy[];
  /**
   * The questions that can be asked. An adaptive practice chooses among them, any other test asks them in this order.
   */
  readonly questions: Question[];
  readonly #places = new Map<number, Place>();
  readonly #dice: Dice;
  #wrongInARow = 0;

  constructor(
    readonly test: Test,
    /** Whose attempt it is: a member or a guest. */
    public learner: string,
    /** From 1, among the learner's attempts at this test; below 0 for one that only looks at it. */
    readonly number: number,
    private readonly served: Pick<ServedQuestions, "serve">,
    policies: Policy[] = [],
  ) {
    this.id = objectId(`attempt/${test.id}/${learner}/${number}`);
    this.#dice = new Dice(Math.abs(number));
    this.policies = merged(test.policies, policies);
    this.questions = this.#draw();
    if (!this.isAdaptive) {
      for (const [index, question] of this.questions.entries()) this.#ask(index + 1, question);
    }
  }

  get isPreview(): boolean {
    return this.number < 0;
  }

  policy(name: string): unknown {
    return getPolicyValue({ policies: this.policies, policy_name: name });
  }

  get isAdaptive(): boolean {
    return this.policy("adaptive") === true;
  }

  /** In adaptive practice the pool may hold more. */
  get questionsCount(): number {
    return Math.min(Number(this.policy("max_questions") || Infinity), this.questions.length);
  }

  /** What the service holds of each question so far, in the order of their sequences. */
  get submissions(): (Submission & { served: ServedQuestion })[] {
    return [...this.#places]
      .sort(([one], [other]) => one - other)
      .map(([sequence, { served, submission }]) => ({
        sequence,
        questionInstanceID: served.id,
        questionID: served.question.id,
        level: served.question.level,
        ...(served.question.isKey && { keyQuestion: true }),
        ...submission,
        served,
      }));
  }

  /** Seconds that a quiz still has; none where it runs without a clock. */
  get secondsLeft(): number | undefined {
    if (this.test.type !== "quiz") return undefined;
    // Where its author has set no limit, the player gives the usual time. A quiz run as a practice has no clock.
    const usual = this.policy("immediate_evaluation") === false ? usualQuizTime(this.questionsCount) : 0;
    const limit = Number(this.policy("timelimit")) || usual;
    return limit > 0 ? Math.ceil(limit - (Date.now() - this.startedAt.getTime()) / 1000) : undefined;
  }

  /** A quiz that its learner can still go on with. */
  get isOpenQuiz(): boolean {
    return this.test.type === "quiz" && !this.submittedAt && (this.secondsLeft ?? 1) > 0;
  }

  /**
   * Whoever only looked at the first question has not practised yet. A quiz that is over counts without an answer, too: its
   * learner knows the questions.
   */
  get isTaken(): boolean {
    if (this.test.type === "quiz" && !this.isOpenQuiz) return true;
    return this.submissions.some(({ answered }) => answered);
  }

  get correctAnswers(): number {
    return this.submissions.filter(({ correct }) => correct).length;
  }

  get goal(): number {
    return goalOf(this.questionsCount, this.attemptType);
  }

  get progress(): PointsAndAwards {
    const { goal, correctAnswers } = this;
    return {
      activityID: this.id,
      testScoreID: this.id,
      correctAnswers,
      goal,
      answersToComplete: Math.max(0, goal - correctAnswers),
      points: 10 * correctAnswers,
      status: correctAnswers >= goal ? 1 : 0,
      encodedIDs: this.test.encodedIDs,
    };
  }

  /** Whether there were so many wrong answers in a row that the learner must be missing something earlier. */
  get isStuck(): boolean {
    return this.isAdaptive && this.#wrongInARow >= 4;
  }

  /** The learner wants to go on all the same, or has found help. */
  resume(): void {
    this.#wrongInARow = 0;
  }

  /** The first sequence without an answer. */
  get nextSequence(): number {
    const { submissions } = this;
    return submissions.find(({ answered }) => !answered)?.sequence ?? (submissions.at(-1)?.sequence ?? 0) + 1;
  }

  /** How many questions are still to be answered, the one on the screen included. */
  get questionsLeft(): number {
    return this.questions.length - this.submissions.filter(({ answered }) => answered).length;
  }

  /** Seconds. */
  get duration(): number {
    return this.submissions.reduce((sum, { timeSpent = 0 }) => sum + timeSpent, 0);
  }

  /** The question of a sequence; in adaptive practice chosen now by the learner's skill. None when all were asked. */
  questionAt(sequence: number): ServedQuestion | undefined {
    const place = this.#places.get(sequence);
    if (place || !this.isAdaptive || !(sequence > 0)) return place?.served;
    const asked = this.submissions.map(({ questionID }) => questionID);
    const open = this.questions.filter(({ id }) => !asked.includes(id));
    return open.length > 0 ? this.#ask(sequence, this.#dice.one(suitable(open, this.skill))) : undefined;
  }

  /**
   * Grades an answer and keeps it; nothing when the attempt has no such question or the answer can't be read. Several
   * devices may have the same quiz open: the first answer to a question stands, and none is taken after the end. The same
   * answer may come again, though, since a device may have missed the reply.
   */
  answer({
    questionInstanceID,
    sequence,
    userInput,
    timeSpent,
  }: HandedIn): AnswerResult | "too late" | undefined {
    // Its question tells where an answer belongs: the practice widget counts its first sequence differently.
    const place = questionInstanceID
      ? [...this.#places.values()].find(({ served }) => served.id === questionInstanceID)
      : this.#places.get(Number(sequence));
    const verdict = place && verdictOn(place.served, userInput);
    if (!place || !verdict) return undefined;

    const isQuiz = this.test.type === "quiz";
    const isAgain = place.submission?.userInput === userInput;
    if (isQuiz && !isAgain && (place.submission || this.submittedAt)) return "too late";

    if (!place.submission) this.#learnFrom(place.served.question, verdict.correct);
    if (!place.submission || !(isQuiz || this.policy("record_first_attempt_for_question"))) {
      const { correct, userAnswer, correctAnswer, evalAnswers, feedback } = verdict;
      const verdictKept = { correct, userAnswer, correctAnswer, evalAnswers, feedback };
      place.submission = { answered: true, ...verdictKept, userInput, timeSpent: Number(timeSpent) || 0 };
    }
    const { streak, topStreak, progress } = this;
    if (progress.status === 1) this.learnedAt ??= new Date();
    const { correct: submitStatus } = verdict;
    return { ...verdict, submitStatus, points: 0, streak, topStreak, pointsAndAwards: progress };
  }

  /** Ends the attempt. Where several devices hand in the same quiz, the first has ended it. */
  submit(): void {
    if (this.test.type !== "quiz" || !this.submittedAt) this.submittedAt = new Date();
  }

  #draw(): Question[] {
    const { questions, drawn } = this.test;
    if (!drawn) {
      if (this.isAdaptive) return questions;
      // Neighbours in a class get different orders.
      const ownDice = () => new Dice(Number.parseInt(this.id.slice(-8), 16));
      const inOrder = this.policy("shuffle") === true ? ownDice().shuffled(questions) : questions;
      return inOrder.slice(0, Number(this.policy("max_questions") || Infinity));
    }
    return [...new Set(questions.map(({ concept }) => concept))].flatMap((concept) =>
      this.#dice.shuffled(questions.filter((question) => question.concept === concept)).slice(0, drawn),
    );
  }

  #ask(sequence: number, question: Question): ServedQuestion {
    const served = this.served.serve(question);
    this.#places.set(sequence, { served });
    return served;
  }

  #learnFrom({ level }: Question, correct: boolean): void {
    this.skill = skillAfter(this.skill, level, correct);
    this.streak = correct ? this.streak + 1 : 0;
    this.#wrongInARow = correct ? 0 : this.#wrongInARow + 1;
    this.topStreak = Math.max(this.topStreak, this.streak);
  }
}

/** What the service says to an answer; nothing when it can't be read. */
export function verdictOn(
  served: ServedQuestion,
  userInput: string | undefined,
  grader = practiceGrader,
): EvalResponse | null {
  const verdict = grade(evalDataOf(served), { userInput, answerSynonyms }, { ...grader, log() {} });
  // The exercise checks every digit itself and hands in only what is right.
  const isWorkedOut = served.question.type === "arithmetic-interactive";
  if (!verdict) return null;
  return {
    ...verdict,
    ...(isWorkedOut && { correct: true, evalAnswers: [true] }),
    // Where the author has written nothing, there is null.
    ...(verdict.feedback && { feedback: verdict.feedback.map((text) => text || null) }),
  };
}

function merged(...lists: Policy[][]): Policy[] {
  const values = new Map(lists.flat().map(({ name, value }) => [name, value]));
  return Array.from(values, ([name, value]) => ({ name, value }));
}
