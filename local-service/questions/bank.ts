import { objectId } from "../ids.ts";
import { decimals } from "./concepts/decimals.ts";
import { equalGroups } from "./concepts/equal-groups.ts";
import { equivalentFractions } from "./concepts/equivalent-fractions.ts";
import { oneStepEquations, orderOfOperations } from "./concepts/first-equations.ts";
import { linearEquations } from "./concepts/linear-equations.ts";
import { meanMedianMode } from "./concepts/mean-median-mode.ts";
import { photosynthesis } from "./concepts/photosynthesis.ts";
import { pythagoreanTheorem } from "./concepts/pythagorean-theorem.ts";
import { slopeOfALine } from "./concepts/slope.ts";
import { slopeInterceptForm } from "./concepts/slope-intercept.ts";
import { statesOfMatter } from "./concepts/states-of-matter.ts";
import { velocityAndAcceleration } from "./concepts/velocity.ts";
import { Dice } from "./dice.ts";
import type { Draft, Level, Questions } from "./draft.ts";

/** One question of the bank. */
export interface Question {
  id: string;
  concept: string;
  level: Level;
  type: Draft["type"];
  write(dice: Dice): Draft;
}

const concepts: Record<string, Questions> = {
  "MAT.EM3.110": equalGroups,
  "MAT.EM4.110": equivalentFractions,
  "MAT.EM5.110": decimals,
  "MAT.ARI.110": orderOfOperations,
  "MAT.ALG.110": oneStepEquations,
  "MAT.ALG.130": linearEquations,
  "MAT.ALG.210": slopeOfALine,
  "MAT.ALG.220": slopeInterceptForm,
  "MAT.GEO.120": pythagoreanTheorem,
  "MAT.STA.110": meanMedianMode,
  "SCI.PSC.110": statesOfMatter,
  "SCI.BIO.120": photosynthesis,
  "SCI.PHY.110": velocityAndAcceleration,
};

const pools = new Map(Object.entries(concepts).map(([id, questions]) => [id, poolFrom(id, questions)]));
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
      return { id: objectId(`${concept}/${level}/${index}`), concept, level, type, write };
    }),
  );
}
