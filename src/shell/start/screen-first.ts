import { loadLate } from "../../platform/late-code";
import { putSheetsOn } from "../../platform/view/page-sheets";
import { startFirst } from "./first";

/**
 * Starts a page that shows its screen before the shell has come: `show` ends when there is something to see, or to be
 * told. Until then the page's own loader stands.
 */
export async function startScreenFirst(show: () => Promise<unknown>): Promise<void> {
  startFirst();
  await putSheetsOn();
  await show();
  const { startRest } = await loadLate(() => import("./rest"));
  startRest();
}
