import { objectId } from "../ids.ts";
import { questionsByConcept } from "./concepts/index.ts";
import { Dice } from "./dice.ts";
import type { Draft, Level, Questions } from "./draft.ts";

/** One question of the bank. */
export interface Question {
  id: string;
  concept: string;
  level: Level;
  type: Draft["type"];
  /** Whoever can answer it has got the concept. */
  isKey: boolean;
  write(dice: Dice): Draft;
}

const pools = new Map(
  Object.entries(questionsByConcept).map(([id, questions]) => [id, poolFrom(id, questions)]),
);
const byId = new Map([...pools.values()].flat().map((question) => [question.id, question]));

/** All questions about some concepts. */
export function poolOf(encodedIDs: string[]): Question[] {
  return encodedIDs.flatMap((id) => pools.get(id) ?? []);
}

export function findQuestion(id = ""): Question | undefined {
  return byId.get(id);
}

function poolFrom(concept: string, questions: Questions): Question[] {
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
        isKey: level === "medium" && index === 0,
      };
    }),
  );
}
