import { nothingThere } from "../../components/outcome";
import { slideArrow, slideDots } from "../../components/slides";
import type { LearningResource } from "../../content/recommendations";
import { html, nothing } from "../../platform/markup";
import { awaitedResources } from "../awaited";
import type { Recommended } from "../recommended/state";
import type { PanelActions } from "../recommended/view";
import { lookOf, praise } from "../resource";
import type { Strip, StripPlace } from "../strip";
import { praiseLine } from "../tile";
import "./pause.css";

/** What a learner may study while the practice waits: the same resources, in small. */
export function pausePanel({ title, resources, place }: Recommended, { strip, open, repeat }: PanelActions) {
  return html`<section class="pause-resources">
    ${title ? html`<h2 class="set-title">${title}</h2>` : nothing}
    ${awaitedResources(resources, repeat, (found) => {
      const shown = found.filter(lookOf);
      return shown.length > 0
        ? pauseStrip(shown, place, strip, (resource) => pauseTile(resource, { open: () => open(resource) }))
        : nothingThere({ icon: "read", text: "There is nothing to study for this concept yet." });
    })}
  </section>`;
}

/** Columns of two tiles with arrows, or on a phone one tile at a time with dots. */
function pauseStrip(
  resources: LearningResource[],
  place: StripPlace,
  strip: Strip,
  tile: (resource: LearningResource) => unknown,
) {
  const isWide = place.fits > 1;
  const slides = strip.slides(place, isWide ? Math.ceil(resources.length / 2) : resources.length);
  const [previous, next] = isWide ? [slideArrow(slides, "previous"), slideArrow(slides, "next")] : [];
  return html`${strip.row(place, resources.map(tile), isWide ? `in-pairs ${resources.length > 2 ? "" : "centred"}` : "")}
    ${slides.count > 1 ? html`<div class="pause-ways">${previous}${isWide ? nothing : slideDots(slides)}${next}</div>` : nothing}`;
}

interface PauseTile {
  open(): void;
  /** The learner has opened it. */
  isDone?: boolean;
  /** Tells how others fared who studied it. */
  isPraised?: boolean;
}

export function pauseTile(resource: LearningResource, { open, isDone, isPraised = true }: PauseTile) {
  const { label, icon } = lookOf(resource)!;
  return html`<button type="button" class="card pause-modality-tile" @click=${open}>
    <span class="badge-icon"><span class="icon icon-${isDone ? "check" : icon}"></span></span>
    <span class="text">
      <span class="kind">${label}${isDone ? html`<span class="unseen">, done</span>` : nothing}</span>
      <span class="title" dir="auto">${resource.title}</span>
      ${isPraised ? praiseLine(praise(resource, Math.ceil)) : nothing}
    </span>
  </button>`;
}

/** How many columns of tiles fit into a dialog of this width. */
export const columnsFitting = (width: number): number => (width < 480 ? 1 : 2);
