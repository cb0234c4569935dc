import type { PreparedQuestion } from "../assessment/grading/prepared-question";
import type { EvalResponse, QuestionTypeName } from "../assessment/records";
import type { html } from "../platform/markup";

type Markup = ReturnType<typeof html>;

/** What a host says of itself: see `question.init`. */
export interface BaseSettings {
  /** Gets the question's text. Nobody else draws into it; its attributes are the host's. */
  stemContainer?: HTMLElement | null;
  /** The list that gets the options and the feedback. Nobody else draws into it either. */
  responseContainer?: HTMLElement | null;
}

/** Where one host (the player, a dialog) has its questions drawn. It hands this over with every call. */
export class BaseQuestion {
  stemContainer: HTMLElement | null = null;
  responseContainer: HTMLElement | null = null;

  constructor(settings: BaseSettings) {
    this.set(settings);
  }

  set({ stemContainer, responseContainer }: BaseSettings): void {
    this.stemContainer = stemContainer ?? null;
    this.responseContainer = responseContainer ?? null;
  }
}

/** Draws the questions of one kind, for every host on the page. Without a context it draws for its first host. */
export interface Renderer {
  type: QuestionTypeName;
  /**
   * What sends the answer: the choice itself, the host's "Check It" button, or the question's own controls.
   * The host shows "Check It" for "button" alone. Only the player's attempt gets an answer from the question
   * itself; a dialog hears the event `workedout` from within its stem instead, and goes on.
   */
  answeredBy: "choice" | "button" | "itself";
  render: {
    /** `container` is the host's element around the question with its buttons. */
    question(container: HTMLElement, question: PreparedQuestion, context?: BaseQuestion): void;
    /**
     * Marks what the learner answered. Where the correct answer may be asked for, gives what the host's
     * "Show correct answer" button has to call; else null, and the button stays hidden.
     */
    feedback(result: EvalResponse, showAnswerFeedback?: boolean, context?: BaseQuestion): Reveal | null;
  };
  /** The answer as it stands: a list, whose entries differ from kind to kind. Only the exercise has a number. */
  getUserInput(context?: BaseQuestion): unknown[] | number;
  /**
   * The learner tapped this row (`.response-row`) of the options. True when that changed the answer; a row that
   * can't be chosen any more changes nothing. Hosts listen for clicks: a key pressed on a row is one as well.
   */
  choose(row: Element, context?: BaseQuestion): boolean;
  /** The choice that was made could not be sent: it is taken back, and the learner may choose again. */
  release(context?: BaseQuestion): void;
}

export type Reveal = () => void;

/**
 * One kind of question: what is known of a question on the page, and how it looks. None of it touches the page;
 * `makeRenderer` draws it anew after each change.
 */
export interface Kind<State> {
  type: QuestionTypeName;
  answeredBy: Renderer["answeredBy"];
  /** `lastAnswer` is what the learner answered before, where that is to be seen again; else it is empty. */
  begin(question: PreparedQuestion, lastAnswer: unknown[]): State;
  stem(state: State, change: Change<State>): Markup;
  response(state: State, change: Change<State>): Markup;
  answer(state: State): unknown[];
  /** Reading the answer empties the fields that hold nothing but blanks, and writes a phone's signs plainly. */
  tidy?(state: State): State;
  choose?(state: State, row: string): State;
  release?(state: State): State;
  grade(state: State, result: EvalResponse, showAnswerFeedback: boolean): State;
  /** Adds the correct answer that the learner missed; a kind without this never shows it. */
  reveal?(state: State, result: EvalResponse): State;
  /** Runs after each drawing, for what markup can't say, such as making an item draggable. */
  drawn?(place: QuestionPlace, state: State, change: Change<State>): void;
}

/** Gives the state that follows from the present one. */
export type Change<State> = (next: (state: State) => State) => void;

export interface QuestionPlace {
  container: HTMLElement;
  stem: HTMLElement;
  response: HTMLElement;
}
