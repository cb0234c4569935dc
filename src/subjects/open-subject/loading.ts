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
  /** Also called when a finger touches a topic, so that its concepts are on their way before it opens. */
  const prepareTopic = askedOnce(conceptsOf);

  /** The names for which scores are being asked, joined by commas. */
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

  /** Loads a topic's concepts, and opens it. */
  async function loadConcepts(topic = state().topic): Promise<void> {
    update({ topic, concepts: "waiting" });
    if (!topic) return;
    let asked = "";
    await outcomesOf(prepareTopic(topic), (result) => {
      if (state().topic !== topic) return;
      update({ concepts: result });
      // The concepts that the device had kept come first, then those of the service, which are mostly the same.
      const wanted = wantedScores().join();
      if (wanted !== asked) void showScores();
      asked = wanted;
    });
  }

  return { prepareTopic, showScores, loadConcepts };
}
