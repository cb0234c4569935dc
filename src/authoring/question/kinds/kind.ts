import type { BuilderState, Question } from "../state";
import type { Answers } from "./answers";
import type { Complaint } from "./complaint";

/** How far the answers are, for the completion meter. */
export interface Completion {
  response: boolean;
  feedback: boolean;
}

/** What the page needs to know of a type of question. Whatever changes the question is saved by the page. */
export interface Kind<State extends Answers = Answers> {
  /** In the list of types. */
  name: string;
  /** Whether answers have feedback is the author's choice; there always is some, or none at all. */
  feedback: "choice" | "always" | "none";
  /** Stands between the stem and the solution. */
  view(answers: State, state: BuilderState): unknown;
  /** Stands above the stem, where answers are cut out of it. */
  cutting?(answers: State, state: BuilderState): unknown;
  /**
   * The ids of the texts through which Tab leads, on its way from the stem to the solution. Without them it stops at
   * everything.
   */
  fields?(answers: State, question: Question): string[];
  complaints(answers: State, question: Question): Complaint[];
  completion(answers: State, question: Question): Completion;
}
