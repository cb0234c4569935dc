import type { ReviewState } from "../../assessment/attempts/review";
import { html, nothing } from "../../platform/markup";
import { openTip } from "./actions";
import { canReview, type ReportState, reviewOf } from "./state";
import "./memory.css";

const levels: Record<Exclude<ReviewState, "">, { name: string; text: string; angle: number }> = {
  strong: { name: "strong", text: "Strong", angle: 55 },
  due_for_review: { name: "due", text: "Due for review", angle: 0 },
  overdue: { name: "overdue", text: "Overdue", angle: -55 },
};

/** Tells a learner who has reached the goal how well the concept sits in memory. */
export function memoryMeter(state: ReportState) {
  // Keeps its place free, so that nothing moves when it comes.
  if (state.whole === "waiting" && canReview(state))
    return html`<div class="awaited meter-place" aria-hidden="true"><i></i></div>`;
  const review = reviewOf(state);
  if (!review) return nothing;
  const { name, text, angle } = levels[review];
  const isOpen = state.tip === "memory";
  return html`<div class="spaced-practice-review ${name}">
    <button type="button" class="meter" aria-expanded=${isOpen} @click=${() => openTip("memory")}>
      <svg viewBox="0 0 100 56" aria-hidden="true">
        <path class="low" d="M10 50A40 40 0 0 1 28 17" />
        <path class="middle" d="M34 13a40 40 0 0 1 32 0" />
        <path class="high" d="M72 17a40 40 0 0 1 18 33" />
        <path class="hand" d="M50 50V24" transform="rotate(${angle} 50 50)" />
        <circle cx="50" cy="50" r="5" />
      </svg>
      <span>
        <span class="label">MEMORY METER</span>
        <b class="memory-meter-level">${text}</b>
      </span>
      <span class="icon icon-help boost-help"></span>
    </button>
    <div class="tip" role="status" ?hidden=${!isOpen}>
      <b>MEMORY METER</b>
      <p>This indicates how strong in your memory this concept is.</p>
    </div>
  </div>`;
}
