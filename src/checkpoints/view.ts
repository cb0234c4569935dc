/*
 * Puts the six checkpoint dialogs side by side in one template, each drawn from the same whole
 * state, whose `open` names one at most.
 */
import { html } from "../platform/markup";
import { boostDialog, feedbackCard, openingCard } from "./boost/view";
import { diagnosticDialog, diagnosticLoader } from "./diagnostic/view";
import { recommendedDialog } from "./recommended/view";
import type { CheckpointsState } from "./state";
import "./checkpoints.css";

export const dialogs = (state: CheckpointsState) =>
  html`${diagnosticLoader(state)} ${diagnosticDialog(state)} ${recommendedDialog(state)}
  ${openingCard(state)} ${boostDialog(state)} ${feedbackCard(state)}`;
