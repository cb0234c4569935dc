import type { Policy, QuestionTypeName } from "../../src/assessment/records.ts";
import { objectId } from "../ids.ts";
import { questionsByConcept } from "./concepts/index.ts";
import { contentOf } from "./content.ts";
import { Dice } from "./dice.ts";
import type { Draft, Level, Questions } from "./draft.ts";
import { paragraph } from "./markup.ts";
import { arithmetic, type Prepared, prepare } from "./prepare.ts";

/** A question that learners can be asked. */
export interface Question {
  id: string;
  concept: string;
  level: Level;
  type: QuestionTypeName;
  /** A key question: whoever can answer it has understood the concept. */
  isKey: boolean;
  /** Writes the question for one learner. The dice decide on numbers and order. */
  ask(dice: Dice): Asked;
}

/** All texts are HTML as the pages draw it. */
export interface Asked {
  hints: string[];
  solution: string;
  prepared: Prepared;
  policies?: Policy[];
  allowVariants?: boolean;
  /** The author's text from which it was made, for questions of the bank. */
  draft?: Draft;
}

interface BankQuestion extends Question {
  write(dice: Dice): Draft;
}

const pools = new Map(
  Object.entries(questionsByConcept).map(([id, questions]) => [id, poolFrom(id, questions)]),
);
const byId = new Map([...pools.values()].flat().map((question) => [question.id, question]));

/** All questions about some concepts. */
export function poolOf(encodedIDs: string[]): BankQuestion[] {
  return encodedIDs.flatMap((id) => pools.get(id) ?? []);
}

export function findQuestion(id = ""): BankQuestion | undefined {
  return byId.get(id);
}

function poolFrom(concept: string, questions: Questions): BankQuestion[] {
  return (Object.keys(questions) as Level[]).flatMap((level) =>
    questions[level].map((written, index) => {
      const write = typeof written === "function" ? written : () => written;
      const { type } = write(new Dice(0));
      return {
        id: objectId(`${concept}/${level}/${index}`),
        concept,
        level,
        type,
        write,
        ask: (dice: Dice) => asked(write(dice), dice),
        isKey: level === "medium" && index === 0,
      };
    }),
  );
}

function asked(draft: Draft, dice: Dice): Asked {
  const isSum = draft.type === "arithmetic-interactive";
  const isShort = draft.type === "short-answer";
  return {
    draft,
    hints: draft.hints.map(paragraph),
    solution: paragraph(draft.solution),
    prepared: isSum ? arithmetic(draft) : prepare(draft.type, contentOf(draft, dice)),
    ...(isShort && { allowVariants: draft.accepts.length > 1 }),
    ...(isShort && draft.strict && { policies: [{ name: "strict-grammar-check", value: true }] }),
  };
}
