import type { Kind } from "../renderer";
import * as state from "./state";
import * as view from "./view";

const oneOption = {
  ...view,
  answeredBy: "choice",
  choose: state.chooseOne,
  release: state.release,
  answer: state.answer,
} as const;

export const multipleChoice: Kind<state.Options> = {
  ...oneOption,
  type: "multiple-choice",
  begin: state.beginLabelled,
  grade: state.gradeOne,
  reveal: state.reveal,
};

/** Has no `reveal`: once one option is marked as wrong, the other is the correct one. */
export const trueFalse: Kind<state.Options> = {
  ...oneOption,
  type: "true-false",
  begin: state.begin,
  grade: state.gradeOne,
};

export const discussion: Kind<state.Options> = {
  ...oneOption,
  type: "discussion",
  begin: state.begin,
  grade: state.reply,
};

export const selectAll: Kind<state.Options> = {
  ...view,
  type: "select-all-that-apply",
  answeredBy: "button",
  begin: state.beginLabelled,
  choose: state.toggle,
  answer: state.answer,
  grade: state.gradeEach,
  reveal: state.reveal,
};

/** The geometry tool shows its figure in the stem. Learners move it, and there is nothing to hand in. */
export const geometry: Kind<state.Options> = {
  ...view,
  type: "geometry-interactive",
  answeredBy: "itself",
  begin: state.begin,
  answer: state.answer,
  grade: state.gradeEach,
};
