/*
 * Draws a text whose words can be chosen, and once it is graded, the score and the feedback
 * bubbles. `stem` reads the state and hands `change` a function from the old state to the next,
 * for taps directly and for keys through `press`. `response` stays empty until `graded` is set.
 */
import { html, nothing } from "../../platform/markup";
import { authoredWith } from "../../platform/markup/authored-parts";
import { bubbleView, feedbackBlock, markClass, markerView, scoreView } from "../feedback-view";
import type { Change } from "../renderer";
import { type Highlight, moveTo, toggle } from "./state";
import "./words.css";

/**
 * `words` needs one entry for each `.textNode` that `authoredWith` finds in the stem, in the same
 * order, because `index` is the only link between the two.
 */
export function stem(state: Highlight, change: Change<Highlight>) {
  const { stem, words, current, task, graded, isLarge } = state;
  const isOpen = !graded;
  return html`<div class="words ${isLarge ? "special-highlighted-text" : ""}">
    ${authoredWith(stem, ".textNode", ({ element, content }, index) => {
      const { chosen, mark } = words[index]!;
      return html`<span class=${mark ? `highlight-feedback-row default ${markClass(mark)}` : ""}><span
        class="${element.className} ${chosen ? "userSelectedNode" : ""} ${index < task ? "of-task" : ""}"
        role=${isOpen ? "button" : nothing}
        aria-pressed=${isOpen ? chosen : nothing}
        tabindex=${isOpen ? (index === current ? 0 : -1) : nothing}
        @click=${() => change((state) => toggle(state, index))}
        @keydown=${(event: KeyboardEvent) => press(event, index, change)}
        >${content}</span>${markerView(mark)}</span>`;
    })}
  </div>`;
}

const STEPS: Record<string, number> = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 };

function press(event: KeyboardEvent, at: number, change: Change<Highlight>): void {
  const step = STEPS[event.key];
  if (step === undefined && event.key !== "Enter" && event.key !== " ") return;
  event.preventDefault();
  // In a quiz, the page's own arrow keys lead to other questions.
  event.stopPropagation();
  // From word 2, ArrowLeft asks `moveTo` for 1; Enter and the space bar have no step and toggle
  // the word itself.
  change((state) => (step === undefined ? toggle(state, at) : moveTo(state, at + step)));
  const text = (event.currentTarget as HTMLElement).closest(".words");
  // Only the current word has tabindex 0, so once the change is drawn this finds the word moved
  // to.
  text?.querySelector<HTMLElement>(".textNode[tabindex='0']")?.focus();
}

export function response({ graded }: Highlight) {
  if (!graded) return html``;
  const { score, found, missed, revealed } = graded;
  const bubbles = [
    found.map((text) => bubbleView(text, true)),
    missed.map((text) => bubbleView(text, false)),
    revealed.map((text) => bubbleView(text, true)),
  ];
  // An answer without any feedback text gets its score but no empty block.
  return html`${scoreView(score)} ${bubbles.flat().length > 0 ? feedbackBlock(bubbles) : nothing}`;
}
