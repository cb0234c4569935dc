import { randomUUID } from "node:crypto";
import type { AuthoredQuestion, AuthoredType, QuestionOwner } from "../../src/assessment/authored/index.ts";
import { objectId } from "../ids.ts";
import type { Member } from "../samples/members.ts";
import { nodesOf } from "./authored-form.ts";
import { questionFrom } from "./authored-question.ts";
import { findQuestion, type Question } from "./bank.ts";
import { contentOf } from "./content.ts";
import { Dice } from "./dice.ts";
import { paragraph } from "./markup.ts";

/** What members have written in the question builder. The questions of the bank can be read there as well. */
export class AuthoredQuestions {
  readonly #records = new Map<string, AuthoredQuestion>();

  constructor(samples: AuthoredQuestion[] = []) {
    for (const sample of samples) this.#records.set(sample._id, sample);
  }

  find(id = ""): AuthoredQuestion | undefined {
    return this.#records.get(id) ?? fromBank(id);
  }

  /** The question with this id, of a member or of the bank, as learners are asked it. */
  question(id = ""): Question | undefined {
    const record = this.#records.get(id);
    return record ? questionFrom(record) : findQuestion(id);
  }

  ofType(type: AuthoredType): AuthoredQuestion[] {
    return [...this.#records.values()].filter(({ questionType }) => questionType?.name === type);
  }

  /** The finished questions of a member about a concept, as far as they can be answered. */
  of({ id }: Member, encodedID: string): Question[] {
    return [...this.#records.values()]
      .filter((record) => !record.draft && record.owner?.uID === id && record.encodedIDs?.includes(encodedID))
      .flatMap((record) => questionFrom(record) ?? [])
      .filter(({ type }) => type !== "geometry-interactive");
  }

  /** Keeps a question as it is now. */
  keep(record: AuthoredQuestion): AuthoredQuestion {
    const now = new Date().toISOString();
    const kept = { ...record, created: record.created ?? now, updated: now };
    this.#records.set(record._id, kept);
    return kept;
  }

  delete(id: string): void {
    this.#records.delete(id);
  }
}

export const newRecord = (owner: Member): AuthoredQuestion => ({
  _id: objectId(randomUUID()),
  owner: ownerFrom(owner),
});

export function copyFor(member: Member, original: AuthoredQuestion): AuthoredQuestion {
  const { created, updated, ...rest } = original;
  return { ...structuredClone(rest), ...newRecord(member) };
}

const ownerFrom = ({ id, firstName, lastName }: Member): QuestionOwner => ({ uID: id, firstName, lastName });

/** Whether the member may change a question. Only its author and administrators may, and nobody may change the bank. */
export const mayChange = ({ id, role }: Member, { owner }: AuthoredQuestion): boolean =>
  owner !== undefined && (role === "admin" || owner.uID === id);

function fromBank(id: string): AuthoredQuestion | undefined {
  const question = findQuestion(id);
  if (!question) return undefined;
  const dice = new Dice(0);
  const draft = question.write(dice);
  return {
    _id: id,
    draft: false,
    questionType: { name: question.type },
    tags: { level: question.level },
    questionData: contentOf(draft, dice),
    hints: draft.hints.map(paragraph),
    conceptNodes: nodesOf([question.concept]),
    encodedIDs: [question.concept],
  };
}
