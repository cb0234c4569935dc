/*
 * Measures how much of a question is filled in, as three shares of met criteria and their average.
 * What counts as a response or as feedback is decided by the question's kind.
 */
import { hasContent } from "../../rich-text";
import { kindOf } from "../kinds/registry";
import { isSearchText } from "../saving/checks";
import type { Question } from "../state";

/** How complete a question is, in per cent. */
export interface Completeness {
  total: number;
  answers: number;
  help: number;
  tags: number;
}

const share = (criteria: boolean[]): number =>
  Math.floor((criteria.filter(Boolean).length / criteria.length) * 100);

export function completenessOf(question: Question): Completeness {
  const { answers: given, stem, hints, hasFeedback, searchTerms, diagnostic } = question;
  // Geometry questions get full marks for answers and help, so one without tags already stands at
  // 66.
  const isGeometry = given.type === "geometry-interactive";
  const { response, feedback } = kindOf(given).completion(given, question);
  const answers = share([isGeometry || hasContent(stem), isGeometry || response]);
  const help = share([isGeometry || (hasFeedback && feedback), isGeometry || hints.length > 0]);
  // A diagnostic question gains a sixth criterion that is already met: two of five tags make 40,
  // but three of six make 50.
  const tags = share([
    question.standards.length > 0,
    question.concepts.length > 0,
    question.grades.length > 0,
    searchTerms.trim() !== "" && isSearchText(searchTerms),
    question.source.trim() !== "",
    ...(diagnostic ? [true] : []),
  ]);
  return { total: Math.floor((answers + help + tags) / 3), answers, help, tags };
}
