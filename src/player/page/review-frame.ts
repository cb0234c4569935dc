import { html } from "../../platform/markup";
import { pages } from "../../runtime/address/pages";
import type { FramedReview } from "../checkpoints/state";
import "./review-frame.css";

const addressOf = ({ testId, spFor }: FramedReview) =>
  `${pages.practice()}?test/view/${testId}&type=spaced%20practice&spaced=true${spFor && `&spFor=${encodeURIComponent(spFor)}`}`;

/** A memory boost on a page of its own, which asks this one to close it. Its learner may leave it before. */
export const reviewFrame = (review: FramedReview | null, close: () => void) =>
  html`<section id="takeSpacedPracticeModal" class=${review ? "" : "hide"}>
    ${
      review &&
      html`<header>
          <button type="button" class="icon-button" aria-label="Back" @click=${close}>
            <span class="icon icon-back"></span>
          </button>
        </header>
        <iframe id="spacedPracticeContainer" title="Review" src=${addressOf(review)}></iframe>`
    }
  </section>`;
