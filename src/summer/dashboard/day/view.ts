import { outcome } from "../../../components/outcome";
import { html } from "../../../platform/markup";
import type { SummerState } from "../../state";
import { openDay } from "./actions";

export function dayView({ day }: SummerState) {
  return outcome(day.cards, {
    show: ({ tests = {} }) =>
      html`<ul id="practiceCardContainer">
        ${Object.values(tests).map(({ practice }) => html`<li class="card">${practice.title}</li>`)}
      </ul>`,
    repeat: () => openDay(day.daysAgo),
    shape: "cards",
  });
}
