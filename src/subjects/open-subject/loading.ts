import { outcomesOf } from "../../components/outcome";
import type { Unit } from "../../content/topics";
import type { Store } from "../../platform/store";
import { askedOnce, type SeenReply } from "../../runtime/requests/seen-reply";
import { bestScoresOf } from "../concept-rows/scores";
import type { OpenSubject } from "./state";

interface Asking {
  conceptsOf(topic: string): SeenReply<{ unit: Unit }>;
  /** The names under which the best scores in what is on show are asked for. */
  wantedScores(): string[];
}

/** Brings the open topic's concepts, and the learner's best scores, into a screen's store. */
export function conceptLoading(
  { state, update }: Pick<Store<OpenSubject>, "state" | "update">,
  { conceptsOf, wantedScores }: Asking,
) {
  /** Before the topic opens: a finger is on it. */
  const prepareTopic = askedOnce(conceptsOf);

  /** The names in the request that is under way. */
  let awaited = "";

  /** Asks for the scores of the concepts that show, and of no others. */
  async function showScores(): Promise<void> {
    const wanted = wantedScores();
    if (awaited && awaited === wanted.join()) return;
    awaited = wanted.join();
    const found = await bestScoresOf(wanted);
    if (awaited === wanted.join()) awaited = "";
    update({ scores: { ...state().scores, ...found } });
  }

  /** Of the open topic, or of one that opens with them. */
  async function loadConcepts(topic = state().topic): Promise<void> {
    update({ topic, concepts: "waiting" });
    if (!topic) return;
    let asked = "";
    await outcomesOf(prepareTopic(topic), (result) => {
      if (state().topic !== topic) return;
      update({ concepts: result });
      // Concepts that were kept come again with the news, mostly the same.
      const wanted = wantedScores().join();
      if (wanted !== asked) void showScores();
      asked = wanted;
    });
  }

  return { prepareTopic, showScores, loadConcepts };
}
