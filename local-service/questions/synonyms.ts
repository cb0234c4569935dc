import type { AnswerSynonyms } from "../../src/assessment/records.ts";

/** Words that mean the same in an answer, written as they are compared: in small letters. */
export const answerSynonyms: AnswerSynonyms[] = [
  { synonyms: ["carbon dioxide", "co2"] },
  { synonyms: ["oxygen", "o2"] },
  { synonyms: ["water", "h2o"] },
  { synonyms: ["steam", "water vapour", "water vapor"] },
  { synonyms: ["sugar", "glucose"] },
];
