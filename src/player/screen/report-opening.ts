import { openingScore } from "../../attempt/opening-score";
import { filledBy, html } from "../../platform/markup";
import type { ScreenState } from "./state";

/** The first picture of the report, shown while that loads. Null until there is a score. */
export const reportOpening = ({ screen: { lastScore } }: { screen: ScreenState }) =>
  lastScore &&
  html`<div ${filledBy((place) => place.replaceChildren(openingScore(lastScore)), lastScore)}></div>`;
