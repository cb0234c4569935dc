import { html, nothing } from "../../platform/markup";
import { pictures } from "./pictures";
import { type Slide, slides, type WalkthroughState } from "./state";
import "./walkthrough.css";

interface Actions {
  goTo(slide: number): void;
  start(): void;
  close(): void;
  swipes: EventListenerObject;
}

export function walkthrough({ slide, hasMoved, isReview }: WalkthroughState, actions: Actions) {
  const arrow = (side: "left" | "right", to: number, untouched: string) => html`<button
    type="button"
    class="icon-button ${side} ovtrack-user-action"
    data-ov-desc=${hasMoved ? `walkthrough ${side} slide ${slide}` : untouched}
    aria-label="${side === "left" ? "Previous" : "Next"} slide"
    ?hidden=${to < 1 || to > slides.length}
    @click=${() => actions.goTo(to)}
  >
    <span class="icon icon-next"></span>
  </button>`;
  return html`<div class="walkthrough">
    ${
      isReview
        ? html`<button type="button" class="icon-button close" title="Close" aria-label="Close" @click=${actions.close}>
            <span class="icon icon-close"></span>
          </button>`
        : nothing
    }
    <h1 tabindex="-1">Hey there, here are a few things you need to know about Zembra Practice:</h1>
    <div class="slide-area" @touchstart=${actions.swipes} @touchend=${actions.swipes}>
      <ol style="width: ${slides.length * 100}%; left: ${(1 - slide) * 100}%">
        ${slides.map((one, index) => slideView(one, index + 1, slide))}
      </ol>
      ${arrow("left", slide - 1, "walkthrough left slide 1")}
      ${arrow("right", slide + 1, "walkthrough right slide  1")}
    </div>
    <div class="dots">
      ${slides.map(
        (_, index) => html`<button
          type="button"
          class="position-${index + 1} ovtrack-user-action"
          data-ov-desc="walkthrough carousel clicked"
          data-ov-walkthrough_slide=${index + 1}
          aria-label="Slide ${index + 1}"
          aria-current=${index + 1 === slide}
          @click=${() => actions.goTo(index + 1)}
        ></button>`,
      )}
      <span class="unseen" role="status">Slide ${slide} of ${slides.length}</span>
    </div>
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

const slideView = ({ heading, description, picture }: Slide, position: number, shown: number) =>
  html`<li class="position-${position}" ?inert=${position !== shown}>
    ${pictures[picture]}
    <div>
      <h2>${heading}</h2>
      <p>${description}</p>
    </div>
  </li>`;
