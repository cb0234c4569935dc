import { getConceptsWithPoints } from "../../content/topics";
import { conceptLoading } from "../../subjects/open-subject/loading";
import { wantedScores } from "./state";
import { state, update } from "./store";

export const { prepareTopic, showScores, loadConcepts } = conceptLoading(
  { state, update },
  { conceptsOf: getConceptsWithPoints, wantedScores: () => wantedScores(state()) },
);
