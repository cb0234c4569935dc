/*
 * Turns the walkthrough's state into markup and keeps no state itself: presses go out through the
 * given actions, and their effect comes back as the state of the next call. The contents of the
 * slides are made once at load, while the controls and what is recorded of them are made anew for
 * the slide on show.
 */
import { pictures } from "../../components/pictures";
import { type Slides, slideArrow, slideDots, slideRow } from "../../components/slides";
import { html, nothing } from "../../platform/markup";
import { slides, type WalkthroughState } from "./state";
import "./walkthrough.css";

interface Actions {
  goTo(slide: number): void;
  start(): void;
  close(): void;
}

export function walkthrough({ slide, hasMoved, isReview }: WalkthroughState, actions: Actions) {
  // Slides, arrows and dots share this one description, so they agree on the count and on the
  // slide shown.
  const row: Slides = { name: "slide", count: slides.length, shown: slide, goTo: actions.goTo };
  // The dots spread this result and then set `classes` again, so their own class list has to
  // repeat `ovtrack-user-action`.
  const recorded = (description: string) => ({
    classes: "ovtrack-user-action",
    "data-ov-desc": description,
  });
  return html`<div class="walkthrough">
    ${
      isReview
        ? html`<button type="button" class="icon-button close" title="Close" aria-label="Close" @click=${actions.close}>
            <span class="icon icon-close"></span>
          </button>`
        : nothing
    }
    <h1 tabindex="-1">Hey there, here are a few things you need to know about Zembra Practice:</h1>
    <div class="slide-area">
      ${slideRow(row, contents)}
      ${slideArrow(row, "previous", recorded(`walkthrough left slide ${slide}`))}
      ${slideArrow(row, "next", recorded(`walkthrough right slide ${hasMoved ? "" : " "}${slide}`))}
    </div>
    ${slideDots(row, (to) => ({
      ...recorded("walkthrough carousel clicked"),
      classes: `position-${to} ovtrack-user-action`,
      "data-ov-walkthrough_slide": `${to}`,
    }))}
    <button
      type="button"
      class="button start ovtrack-user-action"
      data-ov-desc="walkthrough startPractice button clicked"
      data-ov-walkthrough_slide=${slide}
      @click=${actions.start}
    >
      Start practicing
    </button>
  </div>`;
}

/**
 * Kept in the order of `slides`, whose length is the row's count. It may stand below its user
 * because `walkthrough` is called only after the module has loaded.
 */
const contents = slides.map(
  ({ heading, description, picture }) =>
    html`${pictures[picture]}
      <div>
        <h2>${heading}</h2>
        <p>${description}</p>
      </div>`,
);
