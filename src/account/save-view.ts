import { html, nothing } from "../platform/markup";
import { type News, troubleOf } from "./news";

/** The button that sends a form, and beside it what came of that. */
export const saveLine = (id: string, { mayPress, news }: { mayPress: boolean; news: News }) =>
  html`<div class="save-line">
      <button
        id=${id}
        class="button small ${mayPress ? "" : "disabled"}"
        aria-disabled="${!mayPress}"
      >
        Save Changes
      </button>
      <span role="status">${savedNews(news)}</span>
    </div>
    ${troubleLine(news)}`;

export const savedNews = (news: News) =>
  news === "saved"
    ? html`<span class="saved"><span class="icon icon-check"></span> Your settings have been saved.</span>`
    : news === "saving"
      ? html`<span class="saving"><span class="unseen">Saving</span><span class="loader"></span></span>`
      : nothing;

export const troubleLine = (news: News) => html`<p class="error-msg" role="alert">${troubleOf(news)}</p>`;
