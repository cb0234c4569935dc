import { loadLate } from "../../platform/late-code";
import type { PlayerRender } from "../../runtime/ae";
import { LOST_NETWORK } from "../../runtime/requests/envelope";
import { events } from "../events";
import { errorDrawing } from "../failures";
import { player } from "../store";

// The prerequisite diagnostic and the memory boost lie over the player. Their code comes behind the first question.

const load = () => loadLate(() => import("./offers"));

/** The member is known: once there is a question to read, the page finds out what it can offer them. */
export function offerCheckpoints(): void {
  const find = () =>
    load().then(
      ({ findOffers }) => findOffers(),
      (error) => console.log("The practice goes on alone", error),
    );
  if (player().question.mode === "") events.once("renderQuestion", find);
  else find();
}

export async function diagnosticTest(): Promise<void> {
  showTop();
  try {
    (await load()).diagnose();
  } catch (error) {
    console.log(error);
    // The learner can try again to load it.
    if (player().attempt.testScoreID) errorDrawing.questionError(LOST_NETWORK, diagnosticTest);
    else errorDrawing.error(LOST_NETWORK, diagnosticTest);
  }
}

/** Offers the memory boost, whose code may still have to load. */
export const spacedPracticeForPreq: PlayerRender["spacedPracticeForPreq"] = (offer) => {
  showTop();
  load().then(({ boost }) => boost(offer));
};

export async function boostAlone(): Promise<void> {
  try {
    await (await load()).boostAlone();
  } catch (error) {
    console.log(error);
    errorDrawing.error(LOST_NETWORK, boostAlone);
  }
}

function showTop(): void {
  if (player().controls.mobileView) window.scrollTo({ top: 0, behavior: "smooth" });
}
