import type { LearningResource } from "../content/recommendations";
import { html, nothing } from "../platform/markup";
import { coverOf, lookOf, praise } from "./resource";
import "./tile.css";

/** One resource as a picture to press. */
export function resourceTile(resource: LearningResource, open: () => void) {
  const { label, icon } = lookOf(resource)!;
  return html`<button type="button" class="card modality-tile" @click=${open}>
    ${cover(coverOf(resource), icon)}
    <span class="kind"><span class="icon icon-${icon}"></span>${label}</span>
    <span class="title" dir="auto">${resource.title}</span>
    ${praiseLine(praise(resource))}
  </button>`;
}

/** The picture, with the icon of the type behind it in case no picture comes. */
function cover(address: string | null, icon: string) {
  const isVideo = icon === "play";
  return html`<span class="modality-cover ${icon}">
    ${isVideo ? html`<span class="play"><span class="icon icon-play"></span></span>` : html`<span class="icon icon-${icon}"></span>`}
    ${address ? html`<img src=${address} alt="" loading="lazy" @load=${showLoaded} @error=${showLoaded} />` : nothing}
  </span>`;
}

function showLoaded({ type, currentTarget }: Event): void {
  (currentTarget as HTMLElement).hidden = type === "error";
}

export const praiseLine = (score: number | null) =>
  score === null
    ? nothing
    : html`<span class="praise">
        Students score <b class="percentScore">${score}%</b> or higher after studying this.
      </span>`;
