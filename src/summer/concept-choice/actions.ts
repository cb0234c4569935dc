import { type Ended, outcomeOf, outcomesOf } from "../../components/outcome";
import { getConceptsForChallenge, getDescendants } from "../../content/topics";
import { logScreenViewEventForApp } from "../../shell/tracking/screen-views";
import { state, update } from "../store";
import { type ConceptChoice, choiceFor, namedConcepts, namedUnits } from "./state";

const change = (part: Partial<ConceptChoice>) => {
  const { choice } = state();
  if (choice) update({ choice: { ...choice, ...part } });
};

/** Lets the member choose another concept than this one, which stands in that unit. */
export function openChoice(concept: string, unit?: string): void {
  update({ choice: choiceFor(concept, unit) });
  logScreenViewEventForApp("Korvella/ConceptBrowser", { isSC: true });
  void loadUnits();
  if (unit) void loadConcepts();
}

export const closeChoice = () => update({ choice: null });

export async function loadUnits(): Promise<void> {
  const { branch } = state().choice!;
  change({ topics: "waiting" });
  await outcomesOf(getDescendants(branch), (topics) => {
    if (state().choice?.branch === branch) change({ topics: named(topics, namedUnits) });
  });
}

export async function loadConcepts(): Promise<void> {
  const { topic, concept, unit } = state().choice!;
  change({ concepts: "waiting" });
  const concepts = await outcomeOf(getConceptsForChallenge(topic, topic === unit ? concept : ""));
  const { choice } = state();
  // The member may have opened another unit or card meanwhile.
  if (choice?.topic === topic && choice.concept === concept)
    change({ concepts: named(concepts, namedConcepts) });
}

export function openUnit(topic: string): void {
  change({ topic, pane: "concepts" });
  void loadConcepts();
  logScreenViewEventForApp(`Korvella/ConceptBrowser/Unit/${topic}`, { isSC: true });
}

export const showUnits = () => change({ pane: "units" });

const named = <Payload>(ended: Ended<Payload>, rename: (payload: Payload) => Payload): Ended<Payload> =>
  "payload" in ended ? { payload: rename(ended.payload) } : ended;
