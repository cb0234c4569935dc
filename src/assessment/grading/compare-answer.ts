import { log } from "../../runtime/log";
import type { AnswerSynonyms, Policy } from "../records";
import { hasFormula } from "./answer-markup";
import { numberWords, pluralForm } from "./english";
import { plainSigns } from "./plain-signs";
import { getPolicyValue } from "./policies";
import { isSameFormula, typedText } from "./typed-text";

export interface AnswerComparison {
  /** A text, a number, or a record with `answer` and `ansSeq`. */
  userAnswer: unknown;
  /** The same; the record may allow extra words around the answer: `wordsTolerance`. */
  correctAnswer: unknown;
  policies?: Policy[];
  /** Numbers that agree to three decimals are equal. */
  limitFloatPrecision?: boolean;
  /** Words that mean the same are equal. */
  allowVariants?: boolean;
  answerSynonyms?: AnswerSynonyms[];
}

type Plain = string | number | boolean;
type Entry = { answer?: unknown; ansSeq?: unknown; wordsTolerance?: unknown };

/**
 * Whether a learner's entry means the correct one: letter case, notation of numbers, singular and plural and,
 * where the question allows them, synonyms and a few extra words make no difference.
 */
export function compareAnswer(comparison: AnswerComparison): boolean {
  const { limitFloatPrecision = false, allowVariants = false, answerSynonyms = [] } = comparison;
  const strictness = getPolicyValue({ policies: comparison.policies, policy_name: "strict-grammar-check" });
  const strict = [true, 1, "1"].includes(strictness as string);

  const wanted = asEntry(comparison.correctAnswer);
  const given = asEntry(comparison.userAnswer);
  if (wanted?.answer && wanted.ansSeq && String(given?.ansSeq) !== String(wanted.ansSeq)) return false;

  const userEntry = given?.answer || comparison.userAnswer;
  const correctEntry = wanted?.answer || comparison.correctAnswer;
  // What a learner types can't be the markup of a formula.
  const isTyped = hasFormula(String(correctEntry)) && !hasFormula(String(userEntry));
  const userValue = normalised(userEntry, isTyped);
  const correctValue = normalised(isTyped ? typedText(String(correctEntry)) : correctEntry, isTyped);
  // What is still a record or a list has no text to compare.
  if (!isPlain(userValue) || !isPlain(correctValue)) return false;
  if (String(userValue) === String(correctValue)) return true;

  const user = parsed(userValue);
  const correct = parsed(correctValue);
  return (
    user === correct ||
    (isTyped && isSameFormula(String(user), String(correct))) ||
    (limitFloatPrecision && agreeToThreeDecimals(user, correct)) ||
    (allowVariants && areSynonyms(user, correct, answerSynonyms)) ||
    (!strict && areSingularAndPlural(user, correct)) ||
    isAmongWords(user, String(correct), Number(wanted?.wordsTolerance)) ||
    (!strict && isNumberInWords(user, correct))
  );
}

function asEntry(value: unknown): Entry | undefined {
  return typeof value === "object" && value !== null ? value : undefined;
}

function isPlain(value: unknown): value is Plain {
  return ["string", "number", "boolean"].includes(typeof value);
}

/** Only the first comma goes: "1,000" is 1000, and a list of three stays a list. In a formula, (2,12) isn't (21,2). */
function normalised(value: unknown, isFormula: boolean): unknown {
  if (typeof value !== "string") return value;
  const text = plainSigns(value).replace(/[–—]/g, "-").toLowerCase().trim();
  return isFormula
    ? text.replace(/,\s+/g, ",").replace(/(\d),(?=\d{3}(?!\d))/g, "$1")
    : text.replace(",", "");
}

/** "5.0" and "+5" become 5; a number with an exponent stays a text. */
function parsed(value: Plain): Plain {
  return isInt(value) || (isNumber(value) && String(value).includes(".")) ? Number(value) : value;
}

function isInt(value: Plain): boolean {
  return /^[+-]?\d+$/.test(String(value));
}

/** In decimal digits: "0x10" is a text. */
function isNumber(value: Plain): boolean {
  const text = String(value);
  return !Number.isNaN(Number.parseFloat(text)) && Number.isFinite(Number(text)) && !/[xob]/i.test(text);
}

function agreeToThreeDecimals(user: Plain, correct: Plain): boolean {
  return isNumber(user) && isNumber(correct) && Number(user).toFixed(3) === Number(correct).toFixed(3);
}

function areSynonyms(user: Plain, correct: Plain, records: AnswerSynonyms[]): boolean {
  const known = records.some(({ synonyms }: { synonyms?: Plain[] }) => {
    return synonyms?.includes(user) && synonyms.includes(correct);
  });
  if (known) {
    log(
      "Since both the user answer and correct answer are having same meaning, lets consider the answer is correct.",
    );
  }
  return known;
}

function areSingularAndPlural(user: Plain, correct: Plain): boolean {
  if (typeof user !== "string" || typeof correct !== "string" || isNumber(user)) return false;
  return pluralForm(user) === correct || pluralForm(correct) === user;
}

/** The learner may have taken up to `tolerance` words too many on each side of the answer. */
function isAmongWords(user: Plain, correct: string, tolerance: number): boolean {
  if (!(tolerance > 0) || typeof user !== "string" || !user.includes(correct)) return false;
  const start = user.indexOf(correct);
  const before = user.slice(0, start);
  const after = user.slice(start + correct.length);
  const fewWords = [before, after].every((words) => words.split(" ").length - 1 <= tolerance);
  return fewWords && /(^|\s)$/.test(before) && /^(\s|$)/.test(after);
}

/** "12" and "twelve", either way round. A learner's words have no hyphen: "twenty one". */
function isNumberInWords(user: Plain, correct: Plain): boolean {
  if (isInt(user)) return numberWords(Number(user)) === correct;
  const words = String(user).replaceAll(" and ", " ");
  return isInt(correct) && numberWords(Number(correct)).replaceAll("-", " ") === words;
}
