import { html, nothing } from "../../../platform/markup";
import type { BuilderState } from "../state";
import { update } from "../store";

/** Says why a step wasn't taken; `place` names where on the page that is said. */
export const refuse = (place: string, message: string): void => update({ refusal: { id: place, message } });

export const refusalAt = (place: string, { refusal }: BuilderState) =>
  refusal?.id === place ? html`<p class="error-msg" role="alert">${refusal.message}</p>` : nothing;
