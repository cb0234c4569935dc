import { openingScore } from "../../attempt/opening-score";
import { filledBy, html } from "../../platform/markup";
import type { ScreenState } from "./state";

/** The picture with which the report opens. Null until there is a score. */
export const reportOpening = ({ screen: { lastScore } }: { screen: ScreenState }) =>
  lastScore &&
  html`<div ${filledBy((place) => place.replaceChildren(openingScore(lastScore)), lastScore)}></div>`;
