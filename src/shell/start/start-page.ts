import { startFirst } from "./first";
import { startRest } from "./rest";

/**
 * What a page has before its own screen starts. A page's script calls it first, and then names its screen. Only
 * the player, whose learner waits for a question, starts with the first part and loads the rest behind it.
 */
export function startPage(): void {
  startFirst();
  startRest();
}
