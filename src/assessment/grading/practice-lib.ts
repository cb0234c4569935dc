import type { EvalResponse, QuestionInstance } from "../records";
import { readEvalData } from "./eval-data";
import { grade, type LearnerAnswer } from "./grade";
import { practiceGrader } from "./graders";
import { highlightStem, type ShownAnswer } from "./highlight-stem";
import { emptyQuestion, type PreparedQuestion } from "./prepared-question";

const BLANK = '<input type="text" class="fib shortAnswer" data-short-answer="true">';

/** An answer of an attempt; `evalData` is enciphered, and missing where the question shown has it. */
export interface PracticeAnswer extends Omit<LearnerAnswer, "policies"> {
  evalData?: string;
}

/** Prepares questions for display, and grades the answers that are recorded in an attempt. */
export class PracticeQuestion {
  /** The library's own copy of the instance prepared last. */
  questionResponse: QuestionInstance | "" = "";
  /** One record for all questions: whoever keeps it sees the next question in it. */
  readonly output: PreparedQuestion = emptyQuestion();
  isApp = false;

  /**
   * An answer is graded by the policies of the question prepared last, so grade it before the next is
   * prepared. Null where the service must grade.
   */
  evaluatePractice(userData: PracticeAnswer): EvalResponse | null {
    const shown = this.questionResponse || undefined;
    const evalData = readEvalData(userData.evalData || shown?.evalData);
    const { userInput, answerSynonyms } = userData;
    return (
      evalData && grade(evalData, { userInput, answerSynonyms, policies: shown?.policies }, practiceGrader)
    );
  }

  loadPractice(instance: QuestionInstance, config?: { isApp?: boolean }): PreparedQuestion {
    const question = copyOf(instance);
    this.isApp = config?.isApp ?? false;
    makeBlank(this.output);
    if (question.questionTypeName) {
      this.questionResponse = question;
      this.loadPracticeQuestion(question);
    } else {
      console.log("A question without a type can't be shown");
    }
    return this.output;
  }

  loadPracticeQuestion(question: QuestionInstance): void {
    this.generateQuestionText(question);
    this.generateOtherOption(question);
    this.generateQuestionTypeObj(question);
  }

  generateQuestionText(question: QuestionInstance): void {
    this.output.stem.displayText = this.withAddresses(question.stem.displayText);
  }

  generateOtherOption(question: QuestionInstance): void {
    const { output } = this;
    output.correct = question.correct || "";
    output.evalAnswers = question.evalAnswers || "";
    output.feedback = question.feedback || "";
    output.lastUserInput = question.lastUserInput || "";
    output.isAnswerNumeric = question.isAnswerNumeric || "";
    output.evalData = question.evalData || "";
    output.categories = question.categories || "";
  }

  generateQuestionTypeObj(question: QuestionInstance): void {
    this.output.questionTypeName = question.questionTypeName;
    if (question.questionTypeName === "arithmetic-interactive") return;
    this.generateQuestionOption(question);
    if (question.questionTypeName === "fill-in-the-blanks") this.fibConfig();
    if (question.questionTypeName === "highlight-the-words") this.highlightConfig(question);
    if (question.questionTypeName === "drag-and-drop") this.dragDropConfig(question);
  }

  generateQuestionOption(question: QuestionInstance): void {
    if (!question.responseObjects) return;
    for (const option of question.responseObjects)
      option.displayText = this.withAddresses(option.displayText);
    this.output.responseObjects = question.responseObjects;
  }

  fibConfig(): void {
    const { stem } = this.output;
    stem.displayText = stem.displayText.replaceAll("@@ANS_SEQ@@", BLANK);
  }

  highlightConfig(question: QuestionInstance): void {
    const { stem, optionObj } = highlightStem(this.output.stem.displayText, shownAnswers(question));
    this.output.stem.displayText = stem;
    this.output.optionObj = optionObj;
  }

  /**
   * Each marker stands inside an attribute's value. So its replacement ends that value and begins `data-seq`, whose
   * closing quote is the one that follows the marker.
   */
  dragDropConfig(question: QuestionInstance): void {
    const { stem } = this.output;
    let item = 0;
    stem.displayText = stem.displayText.replaceAll("@@@placeholder@@@", () => `" data-seq="${++item}`);
    if (question.dropCount) this.output.dropCount = question.dropCount;
  }

  /** On the web site, pictures and frames come over the page's own scheme. */
  private withAddresses(html: string): string {
    return this.isApp ? html : html.replace(/(src=")https?:(?=\/\/)/g, "$1");
  }
}

/** The page's one practice library. */
export const practiceLib = new PracticeQuestion();

/** A question that the service grades comes without evaluation data: its options then stand in for the answers. */
function shownAnswers({ evalData, responseObjects = [] }: QuestionInstance): ShownAnswer[] {
  const answers = readEvalData(evalData)?.answer;
  if (Array.isArray(answers)) return answers;
  return responseObjects.map(({ displayText, ansSeq }) => ({ answer: displayText, ansSeq }));
}

/** Copies records and lists. Anything else, such as the element that the question is drawn in, is shared. */
function copyOf<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.map(copyOf) as Value;
  if (Object.prototype.toString.call(value) !== "[object Object]") return value;
  return Object.fromEntries(
    Object.entries(value as object).map(([name, field]) => [name, copyOf(field)]),
  ) as Value;
}

/** Records and lists stay, and what they hold becomes the empty text. */
function makeBlank(record: object): void {
  for (const [name, value] of Object.entries(record)) {
    if (typeof value === "object" && value !== null) makeBlank(value);
    else if (value !== null) Object.assign(record, { [name]: "" });
  }
}
