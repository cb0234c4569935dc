import { typeset } from "../platform/formulas/math";
import { loadLate } from "../platform/late-code";

/** Draws the formulas in a part of a question, and gives each a name that can be read aloud. */
export async function drawFormulas(part: HTMLElement): Promise<void> {
  try {
    await typeset(part);
    if (!part.querySelector("[data-tex-drawn]")) return;
    const { nameFormulas } = await loadLate(() => import("./spoken-formula"));
    nameFormulas(part);
  } catch (error) {
    console.warn("The formulas of a question can't be drawn:", error);
  }
}
