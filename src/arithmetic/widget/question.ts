import { readEvalData } from "../../assessment/grading/eval-data";
import type { QuestionRecord } from "../host/analytics";
import { sizeFrames, tellHeight } from "../host/pages";
import { readProblem } from "../problem";
import type { Sheet } from "../sheet/sheet";
import { begin } from "../working";
import { startFocusListener } from "./attention";
import type { Exercise } from "./exercise";

export function processResponse(exercise: Exercise, record: QuestionRecord): void {
  // Hosts may use their record again, for the next question.
  exercise.update({ question: { ...record } });
  if (!exercise.state().loadedInLandScape) takeUp(exercise);
}

/** The sheets of a quiz, by the instances of its questions: a wipe leads away from them, and back. */
const left = new Map<string, Sheet>();

export function leaveSheet({ state, testType, questionInstance }: Exercise): void {
  const { sheet } = state();
  if (testType === "quiz" && sheet) left.set(questionInstance, sheet);
}

/** Begins with the question's problem, or goes on where the learner left it. */
export function takeUp(exercise: Exercise): void {
  renderQuestion(exercise);
  const sheet = left.get(exercise.questionInstance);
  if (sheet) exercise.update({ sheet });
}

/** Begins with the question's problem, also again. */
export function renderQuestion(exercise: Exercise): void {
  const { state, update, surroundings, tryAnother } = exercise;
  const { question, phone, assisted, hasHeader, hints, sheet: last } = state();
  const problem = readProblem(readVariables(question));
  const sheet = problem && begin(problem, { assisted, phone, hints });
  // The introduction shows only with the first problem.
  const showsCard = sheet !== null && last === null && hasHeader && !tryAnother;
  update({ sheet, isMissing: !sheet, showsCard, isHandedIn: false });
  if (!showsCard) showKeyboard(exercise);
  else if (surroundings.embeddedInReadModality) sizeFrames(340);
}

/** In the player the evaluation data come enciphered. */
function readVariables(question: QuestionRecord | null) {
  const given = question?.evalData;
  const data = typeof given === "string" ? readEvalData(given) : given;
  return data?.instance?.questionVariableVaules;
}

/** The learner can begin: the frames around get the height that this takes. */
export function showKeyboard(exercise: Exercise): void {
  const { state, update, surroundings, tryAnother } = exercise;
  if (!surroundings.embeddedInReadModality) return;
  startFocusListener(exercise);
  // On a phone this includes room for the keyboard, which lies over the widget's foot.
  const height = document.getElementById("arithmetic-interactive")?.offsetHeight ?? 0;
  if (!tryAnother && !state().isFitted && sizeFrames(height)) update({ isFitted: true });
  else tellHeight(height);
}
