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
import type { Test } from "../practices/samples.ts";
import type { Question } from "../questions/bank.ts";
import { Dice } from "../questions/dice.ts";
import { evalDataOf, type ServedQuestion, type ServedQuestions } from "../questions/served.ts";
import { firstSkill, skillAfter, suitable } from "./level.ts";

/** An answer as a device hands it in, alone or inside the record of its attempt. */
export interface HandedIn {
  questionInstanceID?: string;
  sequence?: number | string;
  /** JSON text. */
  userInput?: string;
  timeSpent?: number | string;
}

interface Place {
  served: ServedQuestion;
  submission?: Submission;
}

const quiet = { ...practiceGrader, log: () => {} };

/** One attempt of one learner at a test: what was asked, what was answered, and what follows from it. */
export class Attempt {
  readonly id: string;
  readonly startedAt = new Date();
  submittedAt?: Date;
  skill = firstSkill;
  streak = 0;
  topStreak = 0;
  policies: Policy[];
  readonly #places = new Map<number, Place>();
  readonly #dice: Dice;

  constructor(
    readonly test: Test,
    /** Whose attempt it is: a member or a guest. */
    readonly learner: string,
    /** From 1, among the learner's attempts at this test. */
    readonly number: number,
    private readonly served: ServedQuestions,
    policies: Policy[] = [],
  ) {
    this.id = objectId(`attempt/${test.id}/${learner}/${number}`);
    this.#dice = new Dice(number);
    this.policies = merged(test.policies, policies);
    if (!this.isAdaptive) {
      const count = Number(this.policy("max_questions") ?? test.questions.length);
      for (const [index, question] of test.questions.slice(0, count).entries())
        this.#ask(index + 1, question);
    }
  }

  policy(name: string): unknown {
    return getPolicyValue({ policies: this.policies, policy_name: name });
  }

  get isAdaptive(): boolean {
    return this.policy("adaptive") === true;
  }

  get questionsCount(): number {
    const limit = Number(this.policy("max_questions") ?? this.test.questions.length);
    return Math.min(limit, this.test.questions.length);
  }

  /** What the service holds of each question so far, in the order of their sequences. */
  get submissions(): Submission[] {
    return this.#inOrder().map(([sequence, { served, submission }]) => ({
      sequence,
      questionInstanceID: served.id,
      questionID: served.question.id,
      level: served.question.level,
      ...submission,
    }));
  }

  get correctAnswers(): number {
    return [...this.#places.values()].filter(({ submission }) => submission?.correct).length;
  }

  get goal(): number {
    return Math.min(10, this.questionsCount);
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

  /** The first sequence without an answer. */
  get nextSequence(): number {
    const open = this.#inOrder().find(([, { submission }]) => !submission);
    return open?.[0] ?? Math.max(0, ...this.#places.keys()) + 1;
  }

  /** How many questions of the pool are still to be answered, the one on the screen included. */
  get questionsLeft(): number {
    const asked = [...this.#places.values()].filter(({ submission }) => submission).length;
    return this.test.questions.length - asked;
  }

  /** The question of a sequence; in adaptive practice chosen now by the learner's skill. None when all were asked. */
  questionAt(sequence: number): ServedQuestion | undefined {
    const place = this.#places.get(sequence);
    if (place || !this.isAdaptive) return place?.served;
    const asked = new Set(Array.from(this.#places.values(), ({ served }) => served.question));
    const open = this.test.questions.filter((question) => !asked.has(question));
    return open.length > 0 ? this.#ask(sequence, this.#dice.one(suitable(open, this.skill))) : undefined;
  }

  /** Grades an answer and keeps it; nothing when the attempt has no such question or the answer can't be read. */
  answer({ questionInstanceID, sequence, userInput, timeSpent }: HandedIn): AnswerResult | undefined {
    // Its question tells where an answer belongs: the practice widget counts its first sequence differently.
    const place =
      [...this.#places.values()].find(({ served }) => served.id === questionInstanceID) ??
      this.#places.get(Number(sequence));
    const verdict = place && verdictOn(place.served, userInput);
    if (!place || !verdict) return undefined;

    if (!place.submission || !this.policy("record_first_attempt_for_question")) {
      if (!place.submission) this.#learnFrom(place.served, verdict.correct);
      const { correct, userAnswer, correctAnswer, evalAnswers, feedback } = verdict;
      place.submission = {
        answered: true,
        correct,
        userAnswer,
        correctAnswer,
        evalAnswers,
        feedback,
        userInput,
        timeSpent: Number(timeSpent) || 0,
      };
    }
    const { streak, topStreak } = this;
    return {
      ...verdict,
      submitStatus: verdict.correct,
      points: 0,
      streak,
      topStreak,
      pointsAndAwards: this.progress,
    };
  }

  #inOrder(): [sequence: number, place: Place][] {
    return [...this.#places].sort(([one], [other]) => one - other);
  }

  #ask(sequence: number, question: Question): ServedQuestion {
    const served = this.served.serve(question);
    this.#places.set(sequence, { served });
    return served;
  }

  #learnFrom({ question }: ServedQuestion, correct: boolean): void {
    this.skill = skillAfter(this.skill, question.level, correct);
    this.streak = correct ? this.streak + 1 : 0;
    if (this.streak >= 2) this.topStreak = Math.max(this.topStreak, this.streak);
  }
}

/** What the service says to an answer; nothing when it can't be read. */
export function verdictOn(served: ServedQuestion, userInput: string | undefined): EvalResponse | null {
  const verdict = grade(evalDataOf(served), { userInput }, quiet);
  // The exercise itself checks every digit and hands in only what is right.
  if (verdict && served.draft.type === "arithmetic-interactive") {
    return { ...verdict, correct: true, evalAnswers: [true] };
  }
  return verdict;
}

function merged(...lists: Policy[][]): Policy[] {
  const values = new Map(lists.flat().map(({ name, value }) => [name, value]));
  return Array.from(values, ([name, value]) => ({ name, value }));
}
