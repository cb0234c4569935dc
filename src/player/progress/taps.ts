import { player, update } from "../store";

export function toggleSkillBubble(event: Event): void {
  // Beside the bubble, the page's own listener closes it.
  event.stopPropagation();
  update({ progress: { explainsSkill: !player().progress.explainsSkill } });
}

export const closeSkillBubble = (): void => update({ progress: { explainsSkill: false } });
