import { testData } from "../../attempt/record";
import { returnAddress } from "../../runtime/address/return-address";
import type { PlayerRender, PlayerView } from "../../runtime/ae";
import { disableNetworkModal } from "../../runtime/requests/requests";
import { player, update } from "../store";

/** Leaves the page for the address, or for where the learner came from. */
export function loadUrl(address?: string, newTab = false): void {
  update({ controls: { isBrowserRefresh: false } });
  disableNetworkModal();
  const target = address || returnAddress(player().run.ep);
  if (!target) location.reload();
  else if (newTab) window.open(target);
  else location.assign(target);
}

/** Opens the report of the attempt. */
export function viewResultHandler(): void {
  loadUrl(`${player().run.testDetailhashParam}&testScoreID=${testData.testScoreID}`);
}

/** What other parts of the app call here. */
export const leavingOperations = {
  loadUrl,
} satisfies Partial<PlayerView>;

export const backButton: PlayerRender["backButton"] = () => {};
