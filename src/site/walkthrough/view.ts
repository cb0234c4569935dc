/*
 * Turns the walkthrough's state into markup: arrows, a row of slides with numbered markers, dots
 * and a start button. It keeps no state of its own. Clicks call the given actions, whose changes
 * to the state lead to another drawing. Only the place of a marker and the side on which its
 * message opens are set on the elements themselves.
 */
import { type Slides, slideArrow, slideDots, slideRow } from "../../components/slides";
import { html, nothing, ref } from "../../platform/markup";
import type { Marker, Slide } from "./slides";

export interface WalkthroughState {
  slides: Slide[];
  /**
   * Chooses the texts in the header; the matching slides are picked by whoever fills the state.
   */
  isOnPlatform: boolean;
  /** From 1. */
  shown: number;
  /** The last slide that was gone to, as events name it; null before the first. */
  tracked: number | null;
  /** The marker whose explanation is open. */
  marker: Marker | null;
}

interface WalkthroughActions {
  goTo(slide: number): void;
  /**
   * Also called for the marker that is open already, which closes it.
   */
  explain(marker: Marker): void;
  close(): void;
  begin(): void;
}

/**
 * Class of the arrows, the dots and the start button, which also carry `data-ov` attributes for
 * the events. The close button and the markers go without it.
 */
const tracked = "ovtrack-user-action";

export function walkthrough(state: WalkthroughState, actions: WalkthroughActions) {
  const { slides, isOnPlatform, shown } = state;
  // Arrows, slides and dots all get this same object, so they agree on the count and on the slide
  // shown.
  const row: Slides = { name: "slide", count: slides.length, shown, goTo: actions.goTo };
  // Not the same as `shown`: closing on slide 3 goes back to slide 1, but events go on naming 3
  // until the next move.
  const last = state.tracked ?? 1;
  return html`${slideArrow(row, "previous", {
    classes: tracked,
    "data-ov-desc": `walkthrough left slide ${last}`,
  })}
    <div class="walkthrough-middle">
      <button type="button" class="walkthrough-close" title="Close" aria-label="Close" @click=${actions.close}></button>
      <header>
        <h2>${isOnPlatform ? "Here's what you need to know about Zembra Practice." : "Heads Up!"}</h2>
        <p>${isOnPlatform ? "Tap the numbers to learn more." : "We've made changes to Zembra Practice."}</p>
      </header>
      ${slideRow(
        row,
        slides.map((slide, index) => slideOf(slide, index, state, actions)),
      )}
      ${slideDots(row, (slide) => ({
        classes: `${tracked} position-${slide}`,
        "data-ov-desc": "walkthrough carousel clicked",
        "data-ov-walkthrough_slide": `${slide}`,
      }))}
      <button
        type="button"
        class="walkthrough-start ${tracked}"
        data-ov-desc="walkthrough startPractice button clicked"
        data-ov-walkthrough_slide=${last}
        @click=${actions.begin}
      >
        Start practicing
      </button>
    </div>
    ${slideArrow(row, "next", {
      classes: tracked,
      // Events have always had this extra blank before the first move.
      "data-ov-desc": `walkthrough right slide ${state.tracked ?? " 1"}`,
    })}`;
}

function slideOf(
  { picture, heading, description = [], markers }: Slide,
  index: number,
  { marker }: WalkthroughState,
  { explain }: WalkthroughActions,
) {
  // The id counts from 0 and the position from 1, so the first slide is `img_cont0` with
  // `position-1`. Marker numbers start again at 1 on each slide.
  return html`<div id="img_cont${index}" class="walkthrough-slide" data-position="position-${index + 1}">
    <div class="walkthrough-picture">
      <img src="/media/common/images/${picture}" width="730" height="730" alt="Zembra " />
      ${markers.map((known, number) => markerOf(known, number + 1, known === marker, explain))}
    </div>
    ${heading ? html`<h3>${heading}</h3>` : nothing} ${description.map((line) => html`<p>${line}</p>`)}
  </div>`;
}

function markerOf(marker: Marker, number: number, isOpen: boolean, explain: (marker: Marker) => void) {
  const { left, top, message, opensAbove } = marker;
  // Set by script, since the page's content policy may refuse `style` attributes.
  const place = ref((element) => {
    // The callback may come without an element, hence the check. A `left` of 9 becomes "9%".
    if (element) Object.assign((element as HTMLElement).style, { left: `${left}%`, top: `${top}%` });
  });
  return html`<div class="walkthrough-marker" ${place}>
    <button type="button" aria-expanded=${isOpen} aria-label="${number}: what is this?" @click=${() => explain(marker)}>
      ${number}
    </button>
    ${isOpen ? html`<p class="walkthrough-message ${opensAbove ? "above" : ""}" role="status" ${ref(keepInPicture)}>${message}</p>` : nothing}
  </div>`;
}

function keepInPicture(message?: Element): void {
  // Waits until the message is in the page and can be measured.
  queueMicrotask(() => {
    const picture = message?.closest(".walkthrough-picture");
    // By now the message may be gone, or may not stand in a picture; then there is nothing to
    // measure.
    if (!message || !picture) return;
    const isBeyond = message.getBoundingClientRect().right > picture.getBoundingClientRect().right;
    // With the second argument, the class is also taken off a message that fits. One that ends at
    // 760 pixels beside a picture ending at 730 gets it.
    message.classList.toggle("to-left", isBeyond);
  });
}
