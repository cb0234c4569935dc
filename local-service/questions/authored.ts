import { randomUUID } from "node:crypto";
import type { AuthoredQuestion, ConceptNode } from "../../src/assessment/authored.ts";
import { encodedText } from "../encoded.ts";
import { objectId } from "../ids.ts";
import { findConcept } from "../samples/concepts.ts";
import { findQuestion } from "./bank.ts";
import { Dice } from "./dice.ts";
import { paragraph } from "./markup.ts";
import { prepare } from "./prepare.ts";

/** A question as the question builder saves and reads it. */
export interface AuthoredRecord extends AuthoredQuestion {
  questionTypeName?: string;
  conceptNodes: ConceptNode[];
}

/** These three hold markup, and travel in Base64. */
const encodedFields = ["questionData", "questionVariables", "hints"];

/** What members have written in the question builder. The questions of the bank can be read there as well. */
export class AuthoredQuestions {
  readonly #records = new Map<string, AuthoredRecord>();

  create(form: Record<string, string>): AuthoredRecord {
    return this.#keep(objectId(randomUUID()), form);
  }

  /** A field that the form lacks stays as it was. Nothing for a question that no member has written. */
  update(id: string, form: Record<string, string>): AuthoredRecord | undefined {
    return this.#records.has(id) ? this.#keep(id, form) : undefined;
  }

  find(id: string): AuthoredRecord | undefined {
    return this.#records.get(id) ?? fromBank(id);
  }

  copy(id: string): AuthoredRecord | undefined {
    const original = this.find(id);
    if (!original) return undefined;
    const copy = { ...original, _id: objectId(randomUUID()) };
    this.#records.set(copy._id, copy);
    return copy;
  }

  delete(id: string): boolean {
    return this.#records.delete(id);
  }

  #keep(id: string, form: Record<string, string>): AuthoredRecord {
    const fields = Object.entries(form).map(([name, text]) => [
      name,
      encodedFields.includes(name) && text ? JSON.parse(encodedText(text)) : text,
    ]);
    const { encodedIDs } = form;
    const conceptNodes = encodedIDs && { conceptNodes: nodesOf(encodedIDs.split(",")) };
    const earlier = this.#records.get(id) ?? { conceptNodes: [] };
    const record = { ...earlier, ...Object.fromEntries(fields), ...conceptNodes, _id: id };
    this.#records.set(id, record);
    return record;
  }
}

function fromBank(id: string): AuthoredRecord | undefined {
  const question = findQuestion(id);
  if (!question) return undefined;
  const dice = new Dice(0);
  const draft = question.write(dice);
  const { shown, key } = prepare(draft, dice);
  const texts = shown.responseObjects?.map(({ displayText }) => displayText) ?? [];
  return {
    _id: id,
    questionTypeName: draft.type,
    questionType: { name: draft.type },
    tags: { level: question.level },
    questionData: {
      stem: shown.stem,
      responseObjects: key.responseObjects?.map((option, index) => ({
        ...option,
        displayText: texts[index] ?? option.displayText,
      })),
      solution: paragraph(draft.solution),
    },
    hints: draft.hints.map(paragraph),
    conceptNodes: nodesOf([question.concept]),
    encodedIDs: [question.concept],
  };
}

function nodesOf(encodedIDs: string[]): AuthoredRecord["conceptNodes"] {
  return encodedIDs.flatMap((encodedID) => {
    const concept = findConcept(encodedID);
    if (!concept) return [];
    const { name, handle, branch } = concept;
    return [{ encodedID, name, handle, branch: { name: branch.name } }];
  });
}
