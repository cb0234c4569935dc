import type { QuestionInstance } from "../../../assessment/records";
import type { Outcome } from "../../../components/outcome";

export interface DiscussionPreview {
  /** Null where the page's address names nothing. */
  question: Outcome<QuestionInstance> | null;
  /** The author's markup. */
  hints: readonly string[];
  areHintsOpen: boolean;
  /** The number of the hint on show, from 1. */
  hint: number;
  /**
   * The numbers of the hints that the reader has left for another one, and of those that they have accepted with "Got
   * It".
   */
  visited: readonly number[];
  accepted: readonly number[];
}

export const firstState: DiscussionPreview = {
  question: "waiting",
  hints: [],
  areHintsOpen: false,
  hint: 1,
  visited: [],
  accepted: [],
};

/** Another hint comes on show. */
export const withHint = (state: DiscussionPreview, hint: number): DiscussionPreview => ({
  ...state,
  hint,
  visited: [...state.visited, state.hint],
});
