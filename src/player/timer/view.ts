import { classMap, html } from "../../platform/markup";
import type { PlayerState } from "../state";
import { dialOf } from "./state";
import "./timer.css";

export function quizTimer({ timer, ending }: PlayerState) {
  const isShown = timer.left !== null && !ending.isTestComplete;
  const { min, sec, outer, inner } = dialOf(timer);
  return html`<div id="quizTimer" class=${isShown ? "" : "invisible"}>
    <div id="timerCrono" role="timer" aria-label="Time left" data-maxtime=${timer.maxtime}>
      ${halves("", outer)} ${halves("inner-", inner)}
      <span class="time-left"><span class="min">${min}</span>:<span class="sec">${sec}</span></span>
    </div>
  </div>`;
}

/** A ring of two half discs: the first turns, and past the half the second fills what it left behind. */
function halves(ring: "" | "inner-", { degrees, isOverHalf }: { degrees: number; isOverHalf: boolean }) {
  return html`<span class=${classMap({ [`${ring}hold`]: true, gt50: isOverHalf })}>
    <span class="${ring}pie" style="transform: rotate(${degrees}deg)"></span>
    <span class="${ring}pie ${isOverHalf ? "fill" : ""}" style="transform: rotate(${isOverHalf ? 180 : degrees}deg)"></span>
  </span>`;
}
