import { events } from "../events";
import { update } from "../store";
import { firstPanels } from "./state";

/** Closes the side panel, and the scratchpad with it. */
export function closeViewModal(): void {
  update({ panels: firstPanels });
  events.trigger("closeScratchpad");
}
