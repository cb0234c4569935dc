import { hasContent } from "../../rich-text";
import { type Complaint, REQUIRED } from "../kinds/complaint";
import { kindOf } from "../kinds/registry";
import type { BuilderState } from "../state";

export const isSearchText = (text: string): boolean => !/^;|;;/.test(text.trim());

/** What keeps the question from learners, in the order of the page. */
export function complaintsAbout({ question, encodedID }: BuilderState): Complaint[] {
  const { answers, stem, searchTerms, concepts } = question;
  // The geometry tool itself tells the author what is missing.
  if (answers.type === "geometry-interactive") return [];
  return [
    ...(hasContent(stem) ? [] : [{ id: "questionStem", message: REQUIRED }]),
    ...kindOf(answers).complaints(answers, question),
    ...(concepts.length > 0 || encodedID
      ? []
      : [{ id: "conceptContainer", message: "At least one concept must be specified" }]),
    ...(isSearchText(searchTerms)
      ? []
      : [{ id: "searchTermContainer", message: "Empty search term is not allowed" }]),
  ];
}
