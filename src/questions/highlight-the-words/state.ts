import { isMarkup } from "../../assessment/grading/answer-markup";
import type { PreparedQuestion } from "../../assessment/grading/prepared-question";
import type { EvalResponse } from "../../assessment/records";
import { inert } from "../../platform/markup";
import { decodeHTML } from "../../runtime/markup-text";
import { type Mark, marksOf, missedMark, type Score, scoreOf } from "../feedback";

interface Word {
  /** The word as it is sent in the answer. */
  text: string;
  /** The number of the accepted answer that stands here. */
  ansSeq: number | null;
  chosen: boolean;
  mark?: Mark;
}

/** The answer of one chosen word; `index` counts the words of the text from 1. */
export interface HighlightAnswerEntry {
  answer: string;
  ansSeq: number | null;
  index: number;
}

export interface Highlight {
  /** HTML in which each word is a `textNode`. */
  stem: string;
  words: Word[];
  /** The word that the Tab key reaches; arrow keys lead to the others. */
  current: number;
  /** How many words at the beginning belong to the task, which says what to look for. */
  task: number;
  /** The words are drawn larger, since short ones are hard to hit. */
  isLarge: boolean;
  graded?: { score: Score | null; found: string[]; missed: string[]; revealed: string[] };
}

export function begin(question: PreparedQuestion, lastAnswer: unknown[]): Highlight {
  const stem = question.stem.displayText;
  const answers = question.optionObj ?? {};
  const wasChosen = new Set(lastAnswer.map((entry) => (entry as HighlightAnswerEntry | null)?.index));
  const text = inert(stem);
  const words = [...text.querySelectorAll<HTMLElement>(".textNode")].map((word, index) => ({
    text: answerText(answers[word.dataset.key ?? ""] ?? word.innerHTML.trim()),
    ansSeq: word.dataset.key ? Number.parseInt(word.dataset.seq ?? "", 10) : null,
    chosen: wasChosen.has(index + 1),
  }));
  const isLarge = Object.values(answers).some((text) => text && text.length < 4);
  return { stem, words, current: 0, task: wordsOfTask(text), isLarge };
}

const PARAGRAPH = "p, div, li, h1, h2, h3, h4";
const TASK = /[?:]$|^(which|what|select|choose|pick|find|highlight|mark|underline|identify|tap|click)\b/i;

/** Authors write the task into the same text, as a paragraph before the one to search. */
function wordsOfTask(text: HTMLElement): number {
  const paragraphs = [...text.querySelectorAll(PARAGRAPH)].filter((part) => !part.querySelector(PARAGRAPH));
  const [first] = paragraphs;
  if (!first || paragraphs.length < 2 || first.querySelector(".answerTextNode")) return 0;
  return TASK.test(first.textContent!.trim()) ? first.querySelectorAll(".textNode").length : 0;
}

/** Words with formulas, or with raised or lowered letters, are sent as HTML; all others as plain text. */
function answerText(html: string): string {
  return isMarkup(html) ? html : decodeHTML(html);
}

export function toggle(state: Highlight, at: number): Highlight {
  if (state.graded) return state;
  const words = state.words.map((word, index) => (index === at ? { ...word, chosen: !word.chosen } : word));
  return { ...state, words, current: at };
}

export function moveTo(state: Highlight, at: number): Highlight {
  return state.words[at] ? { ...state, current: at } : state;
}

export function answer({ words }: Highlight): HighlightAnswerEntry[] {
  return words.flatMap(({ text, ansSeq, chosen }, index) =>
    chosen ? [{ answer: text, ansSeq, index: index + 1 }] : [],
  );
}

/** The marks come in the order of the chosen words. What the author says goes below the text. */
export function grade(state: Highlight, result: EvalResponse, showAnswerFeedback: boolean): Highlight {
  const marks = marksOf(result, false, "each")[Symbol.iterator]();
  const words = state.words.map((word) => (word.chosen ? { ...word, mark: marks.next().value } : word));
  const texts = (list: unknown[] | undefined) =>
    (showAnswerFeedback ? (list ?? []).map(String) : []).filter(Boolean);
  const found = texts(result.feedback);
  const missed = texts(result.uncheckedAnsFeedbacks);
  return { ...state, words, graded: { score: scoreOf(result), found, missed, revealed: [] } };
}

export function reveal(state: Highlight, { correctFeedback = [] }: EvalResponse): Highlight {
  const isMissed = ({ ansSeq, chosen }: Word) => ansSeq !== null && !chosen;
  const words = state.words.map((word) => (isMissed(word) ? { ...word, mark: missedMark } : word));
  const feedbackOf = ({ text }: Word) =>
    correctFeedback.find(({ option }) => decodeHTML(option) === text)?.feedback;
  const revealed = state.words.filter(isMissed).flatMap((word) => feedbackOf(word) || []);
  return { ...state, words, graded: state.graded && { ...state.graded, revealed } };
}
