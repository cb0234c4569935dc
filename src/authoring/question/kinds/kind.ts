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
  /** As the list of types shows it. */
  name: string;
  /** Whether answers have feedback: the author chooses, they always have it, or they never do. */
  feedback: "choice" | "always" | "none";
  /** The part of the page between the stem and the solution. */
  view(answers: State, state: BuilderState): unknown;
  /** The part above the stem, for types whose answers are cut out of it. */
  cutting?(answers: State, state: BuilderState): unknown;
  complaints(answers: State, question: Question): Complaint[];
  completion(answers: State, question: Question): Completion;
}
