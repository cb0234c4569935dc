import { failureOf, type Outcome, outcome } from "../components/outcome";
import type { LearningResource } from "../content/recommendations";
import { html } from "../platform/markup";

/** The resources that a panel asked for, or how that ended. Guests get none. */
export function awaitedResources(
  resources: Outcome<LearningResource[]>,
  repeat: () => void,
  show: (found: LearningResource[]) => unknown,
) {
  if (failureOf(resources)?.reason === "signed out")
    return html`<p class="soft">Please login to view recommendations!!!</p>`;
  return outcome(resources, { shape: "cards", repeat, show });
}
