/*
 * Lays the string fields of a saved form over the earlier record of a question. Lists are split at
 * commas, credits and search terms at semicolons, and the larger parts are parsed as JSON, some of
 * them after decoding. The concept nodes are looked up anew whenever the ids of the concepts are
 * sent, so that both stay in step.
 */
import type {
  AuthoredQuestion,
  AuthoredType,
  ConceptNode,
  Credit,
} from "../../src/assessment/authored/index.ts";
import { encodedText } from "../encoded.ts";
import { findConcept } from "../samples/concepts.ts";

type Form = Record<string, string>;

/** What the question builder saves, as it reads it back. A field that the form lacks stays as it was. */
export function recordFrom(form: Form, earlier: AuthoredQuestion): AuthoredQuestion {
  const { tags = {} } = earlier;
  // An empty string counts as present, so a cleared field overwrites the old value: empty hints
  // become [].
  const has = (name: string) => form[name] !== undefined;
  const list = (name: string) => form[name]!.split(",").filter(Boolean);
  // Later spreads win, so the earlier record has to come first. Saving without submit leaves a
  // finished question finished; a record without a draft flag becomes a draft.
  return {
    ...earlier,
    draft: form.submit === "true" ? false : (earlier.draft ?? true),
    ...(has("questionTypeName") && { questionType: { name: form.questionTypeName as AuthoredType } }),
    ...(has("questionData") && { questionData: encodedJson(form.questionData) }),
    ...(has("generative") && form.generative !== "true" && { questionVariables: [] }),
    ...(has("questionVariables") && { questionVariables: encodedJson(form.questionVariables) ?? [] }),
    ...(has("hints") && { hints: encodedJson(form.hints) ?? [] }),
    ...(has("policies") && { policies: JSON.parse(form.policies!) }),
    ...(has("encodedIDs") && { encodedIDs: list("encodedIDs"), conceptNodes: nodesOf(list("encodedIDs")) }),
    ...(has("collectionHandles") && { collectionHandles: list("collectionHandles") }),
    ...(has("languageCode") && { language: form.languageCode }),
    tags: {
      ...tags,
      ...(has("level") && { level: form.level as NonNullable<typeof tags.level> }),
      ...(has("credits") && { credits: form.credits!.split(";").filter(Boolean).map(creditFrom) }),
      ...(has("grades") && { grades: list("grades") }),
      ...(has("standards") && { standards: list("standards") }),
      ...(has("pSet") && { pSet: list("pSet") }),
      ...(has("simIDs") && { simIDs: list("simIDs") }),
      ...(has("diagnostic") && { diagnostic: form.diagnostic === "true" }),
      ...(has("license") && { license: form.license }),
      ...(has("source") && { source: form.source }),
      ...(has("searchTerms") && { searchTerms: form.searchTerms ? form.searchTerms.split(";") : [] }),
    },
  };
}

const encodedJson = (text = "") => (text ? JSON.parse(encodedText(text)) : undefined);

/**
 * The name is lazy and may contain colons: it grows until what remains is a complete time or
 * nothing.
 */
const CREDIT = /^([^:]*):(.*?)(?::(\d+)-(\d+)-(\d+) (\d+):(\d+):(\d+)([+-]\d\d:\d\d))?$/s;

/** Its time is written without zeros: "author:Ben Hollis:2026-3-5 9:7:3-08:00". */
function creditFrom(text: string): Credit {
  // Text without a colon doesn't match and becomes the name of an author. The offset from UTC ends
  // up in rest[5].
  const [, role, name = "", year, ...rest] = CREDIT.exec(text) ?? [undefined, "author", text];
  const [month, day, hours, minutes, seconds] = rest.map((part) => part?.padStart(2, "0"));
  // ISO times need two digits: 9:7:3-08:00 becomes 09:07:03-08:00, stored as 17:07:03 UTC.
  const time = year && new Date(`${year}-${month}-${day}T${hours}:${minutes}:${seconds}${rest[5]}`);
  return { role: role as Credit["role"], name, ...(time && { at: time.toISOString() }) };
}

/**
 * Ids of unknown concepts are dropped, so the result can be shorter than the list.
 */
export function nodesOf(encodedIDs: string[]): ConceptNode[] {
  return encodedIDs.flatMap((encodedID) => {
    const concept = findConcept(encodedID);
    if (!concept) return [];
    const { name, handle, branch } = concept;
    return [{ encodedID, name, handle, branch: { name: branch.name } }];
  });
}
