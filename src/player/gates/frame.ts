import { html } from "../../platform/markup";
import { pages } from "../../runtime/address/pages";
import type { FramedReview } from "./state";
import "./gates.css";

const addressOf = ({ testId, spFor }: FramedReview) =>
  `${pages.practice()}?test/view/${testId}&type=spaced%20practice&spaced=true${spFor && `&spFor=${encodeURIComponent(spFor)}`}`;

/** A memory boost on a page of its own, which asks this one to close it. */
export const reviewFrame = (review: FramedReview | null) =>
  html`<section id="takeSpacedPracticeModal" class=${review ? "" : "hide"}>
    ${review && html`<iframe id="spacedPracticeContainer" title="Review" src=${addressOf(review)}></iframe>`}
  </section>`;
