/*
 * Draws the completeness of a question as a ring for the total and a list of its three parts,
 * followed by fixed advice to the author.
 */
import { scoreRing } from "../../../components/ring";
import { html } from "../../../platform/markup";
import type { Question } from "../state";
import { completenessOf } from "./state";
import "./completion.css";

const TIPS = [
  "A great hint is like a compass - it guides students toward the correct answer without telling them how to get there.",
  "Good solutions state the problem's objective, the method or procedure students should use, and the steps needed to solve the problem.",
  "Great feedback should always explain why an answer-choice was correct or incorrect.",
];

export function completionPanel(question: Question) {
  // The figures are worked out from the question at each drawing and stored nowhere, so they can't
  // fall behind it.
  const { total, answers, help, tags } = completenessOf(question);
  // The same total sets the ring and its label, already rounded down to a whole number.
  const ring = scoreRing(total, { color: "var(--accent)", label: html`${total}%<small>Complete</small>` });
  return html`<section class="completion-panel">
    ${ring}
    <dl>
      <div><dt>QUESTIONS & ANSWERS</dt><dd>${answers}%</dd></div>
      <div><dt>FEEDBACK & HINTS</dt><dd>${help}%</dd></div>
      <div><dt>STANDARD & TAGS</dt><dd>${tags}%</dd></div>
    </dl>
    <h3>REMEMBER</h3>
    <ul>
      ${TIPS.map((tip) => html`<li>${tip}</li>`)}
    </ul>
  </section>`;
}
