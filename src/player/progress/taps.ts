/*
 * Opens and closes the bubble that explains the skill bar. The layer gets a function, not a value,
 * so it can ask the store whether the bubble is still open.
 */
import { catchFocus } from "../../platform/windows/catch-focus";
import { openLayer } from "../../platform/windows/layers";
import { player, update } from "../store";

const isBubbleOpen = () => player().progress.explainsSkill;

export function toggleSkillBubble(event: Event): void {
  // Otherwise the page's own listener would close the bubble at once.
  event.stopPropagation();
  update({ progress: { explainsSkill: !isBubbleOpen() } });
  if (isBubbleOpen()) openLayer({ isOpen: isBubbleOpen, goBack: closeSkillBubble });
}

export function closeSkillBubble(): void {
  update({ progress: { explainsSkill: false } });
  // The button just pressed goes with the bubble, so the focus returns to the skill bar.
  catchFocus(document.querySelector<HTMLElement>(".theta-indicator"));
}
