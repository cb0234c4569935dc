import type { HelpState } from "../help/state";
import type { ProgressState } from "../progress/state";

/**
 * The parts of the page that speak up unasked, the most urgent first. One at a time has the word, and none
 * covers another or the question: each says in the state what it wants to say, and is drawn while `speaker`
 * names it. Whoever has to wait is drawn as soon as the one before it is done.
 */
export type Speaker = "walkthrough" | "lowOnQuestions" | "hintOffer" | "encouragement";

export interface VoiceState {
  /** The walkthrough is open. */
  walkthrough: boolean;
  /** The notice that the questions run low. */
  lowOnQuestions: boolean;
}

export const firstVoice: VoiceState = { walkthrough: false, lowOnQuestions: false };

interface Speakers {
  voice: VoiceState;
  help: HelpState;
  progress: ProgressState;
}

/** Who has the word now. */
export function speaker({ voice, help, progress }: Speakers): Speaker | null {
  if (voice.walkthrough) return "walkthrough";
  if (voice.lowOnQuestions) return "lowOnQuestions";
  if (help.hintPopup) return "hintOffer";
  return progress.message ? "encouragement" : null;
}
