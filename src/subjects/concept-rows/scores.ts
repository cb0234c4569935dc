import { type BestScores, getPAndAByEids } from "../../content/concepts";
import { log } from "../../runtime/log";

/** The learner's best scores in some concepts. None where they can't be had: nobody needs them to practise. */
export async function bestScoresOf(names: string[], ask = getPAndAByEids): Promise<BestScores> {
  if (names.length === 0) return {};
  try {
    return (await ask(names)).pointsAndAwards;
  } catch (error) {
    log(error);
    return {};
  }
}
