/** What the bridge asks of the lab host's own library, which its pages load as `Labs`. */
export interface Labs {
  LabHost: new () => object;
  initialize(host: object, done: Answer<unknown>): void;
  getState(done: Answer<unknown>): void;
  setState(state: { data: string }, done: Answer<unknown>): void;
  setConfiguration(lab: { name: string; data: null; components: object[] }, done: Answer<unknown>): void;
  getResults(done: Answer<LabResults | null>): void;
  setResults(results: LabResults, done: Answer<unknown>): void;
  done(done: Answer<unknown>): void;

  ChoiceProblem: new (
    name: string,
    choices: { id: string; text: string }[],
    hints: { text: string }[],
    answer: string,
    maxScore: number,
    maxAttempts: number,
    timeLimit: number,
    data: ProblemData,
  ) => object;
  InputProblem: new (
    name: string,
    maxScore: number,
    timeLimit: number,
    hints: { text: string }[],
    data: ProblemData,
  ) => object;
  ChoiceProblemResult: ResultType;
  InputProblemResult: ResultType;
  ChoiceProblemAttempt: AttemptType;
  InputProblemAttempt: AttemptType;
  ProblemState: { InProgress: unknown; Completed: unknown };
}

type Answer<Value> = (error: unknown, value: Value) => void;
type ResultType = new (attempts: LabAttempt[], data: ProblemData) => LabResult;
type AttemptType = new (
  hintsUsed: HintsUsed,
  submissions: LabSubmission[],
  startTime: number,
  state: unknown,
) => LabAttempt;

export interface ProblemData {
  /** Ids are hashes: the host learns who answered what, but not which of our questions it was. */
  _id?: string;
  questionID?: string;
  questionType?: string;
  sequence?: number | string;
  answered?: boolean;
  encodedIDs?: string[];
  /** Missing for a quiz until the lab ends. */
  score?: number;
}

/** For each hint when it was viewed, in milliseconds; empty when none was. */
export type HintsUsed = (number | null)[];

export interface LabSubmission {
  score: number;
  submitTime: number;
  value: string;
}

interface LabAttempt {
  hintsUsed: HintsUsed;
  submissions: LabSubmission[];
  state: unknown;
}

export interface LabResult {
  attempts: LabAttempt[];
  data?: ProblemData;
}

export interface LabResults {
  componentResults: LabResult[];
}

declare global {
  var Labs: Labs | undefined;
}
