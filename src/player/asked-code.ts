import { loadLate, regainCodeUnasked } from "../platform/late-code";
import { LOST_NETWORK } from "../runtime/requests/envelope";
import { player, update } from "./store";

/** Loads the code of what the learner has tapped. Where it can't be had, they are told, and null comes. */
export async function loadAsked<Code>(load: () => Promise<Code>): Promise<Code | null> {
  const code = await loadLate(load)
    .catch(() => regainCodeUnasked().then(load))
    .catch(() => null);
  if (!code) update({ question: { alert: LOST_NETWORK } });
  else if (player().question.alert === LOST_NETWORK) update({ question: { alert: "" } });
  return code;
}
