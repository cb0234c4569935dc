import { getCollections } from "../../../assessment/authored/questions";
import { getQuestionCount } from "../../../assessment/authored/quizzes";
import { type Outcome, outcomeOf } from "../../../components/outcome";
import { topAddress } from "../../../platform/windows";
import { gup, unescapeURI } from "../../../runtime/address/addresses";
import { state, update } from "../store";
import { showSets } from "./actions";
import { conceptsIn, type SetRecord } from "./state";

/**
 * Finds sets for the concepts that the address names: for all of them after a question was written, else for the first.
 */
export async function findSets(eids: string, isNew: boolean, collection = ""): Promise<void> {
  const show = (end: Outcome<number>) => update({ search: { eids, isNew, end } });
  show("waiting");
  const search = await outcomeOf(find(eids, collection));
  if ("failure" in search) {
    show(search);
    return;
  }
  show({ payload: search.payload.length });
  const { sets } = state();
  const found = isNew ? search.payload : search.payload.slice(0, 1);
  const missing = found.filter(({ encodedID }) => !sets.some((set) => set.encodedID === encodedID));
  if (missing.length > 0) showSets(sets, missing);
}

async function find(eids: string, given: string): Promise<SetRecord[]> {
  const collection = given || (await collectionOf(eids));
  if (!collection) return [];
  const { questionsCount } = await getQuestionCount(collection);
  return conceptsIn(questionsCount, eids.split(","));
}

async function collectionOf(eids: string): Promise<string | undefined> {
  const { collections } = await getCollections(eids);
  // A concept may stand in several; the address says in which one its author found it.
  const given = collections.length > 1 && gup("collectionHandle", unescapeURI(topAddress()));
  return given || collections[0]?.handle;
}
