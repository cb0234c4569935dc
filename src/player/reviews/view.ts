import { outcome } from "../../components/outcome";
import { html, nothing } from "../../platform/markup";
import { reviewFrame } from "../page/review-frame";
import { close, load, take } from "./actions";
import type { ListName, Review, ReviewsState } from "./state";

interface List {
  name: ListName;
  id: string;
  title: string;
  empty: string;
  tag: string;
}

const lists: List[] = [
  {
    name: "today",
    id: "todaysbucket",
    title: "Today's Reviews",
    empty: "All good :) No more reviews for the day",
    tag: "",
  },
  {
    name: "pending",
    id: "pendingsbucket",
    title: "Pending Reviews",
    empty: "All are done!! No pending reviews",
    tag: "alertcolor poor",
  },
  {
    name: "future",
    id: "futurebucket",
    title: "Future Reviews",
    empty: "All are done!! No reviews",
    tag: "cyancolor",
  },
];

export const reviewsPage = ({ reviews, framed }: ReviewsState) =>
  html`${reviewFrame(framed, close)}
    <main class="page" ?hidden=${framed !== null}>
      <h1>Reviews</h1>
      ${outcome(reviews, { shape: "rows", repeat: load, show: (all) => lists.map((list) => listOf(list, all)) })}
    </main>`;

function listOf({ name, id, title, empty, tag }: List, all: Review[]) {
  const reviews = all.filter(({ list }) => list === name);
  // Without any reviews, the other lists say so already.
  if (all.length === 0 && name === "future") return nothing;
  return html`<h2>${title}</h2>
    <ul id=${id} class="rows">
      ${
        reviews.length > 0
          ? reviews.map((review) => row(review, tag))
          : html`<li class="row soft">${empty}</li>`
      }
    </ul>`;
}

const row = (review: Review, tag: string) =>
  html`<li>
    <button
      type="button"
      class="row"
      id="sp-item-${review.testId}"
      data-testid=${review.testId}
      @click=${() => take(review)}
    >
      <span class="grow">
        <b dir="auto">${review.name}</b>
        ${review.message ? html`<br /><i class="soft" dir="auto">(${review.message})</i>` : nothing}
        ${review.lastReview ? html`<br /><span class="soft">Last Review: ${review.lastReview}</span>` : nothing}
      </span>
      <span class="tag ${tag}">Due ${review.due}</span>
    </button>
  </li>`;
