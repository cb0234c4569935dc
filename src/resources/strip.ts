import type { Slides } from "../components/slides";
import { html, ref } from "../platform/markup";
import "./strip.css";

/** Where a strip stands. A step is one tile, or one column where two lie above each other. */
export interface StripPlace {
  /** The first step in sight, from 0. */
  first: number;
  /** How many are in sight together. */
  fits: number;
}

export const startPlace: StripPlace = { first: 0, fits: 2 };

/** Tiles side by side, of which as many are seen as there is room for. A finger moves them as it moves a page. */
export interface Strip {
  row(place: StripPlace, tiles: readonly unknown[], classes?: string): unknown;
  /** For the arrows and dots of a strip of so many steps. */
  slides(place: StripPlace, steps: number): Slides;
  /** Goes back to the start. */
  restart(): void;
}

interface Layout {
  place(): StripPlace;
  /** Hears where the strip stands; the page is then drawn with it. */
  move(place: StripPlace): void;
  /** How many steps fit into a width, given in pixels of the usual text size: larger text wants larger tiles. */
  fitting(width: number): number;
}

/** Milliseconds without scrolling after which the row counts as still: it goes on moving when the finger has left. */
const SETTLED = 100;

export function makeStrip({ place, move, fitting }: Layout): Strip {
  let row: HTMLElement | undefined;
  let settling: ReturnType<typeof setTimeout> | undefined;

  const goTo = (first: number) => {
    move({ ...place(), first });
    row?.scrollTo({ left: first * stepOf(row) });
  };
  const measure = (width: number) => {
    const fits = Math.max(1, fitting((width * 16) / textSize()));
    if (fits === place().fits) return;
    move({ ...place(), fits });
    goTo(0);
  };
  const settle = () => {
    clearTimeout(settling);
    settling = setTimeout(() => {
      const first = row ? Math.round(row.scrollLeft / stepOf(row)) : 0;
      if (first !== place().first) move({ ...place(), first });
    }, SETTLED);
  };
  const sizes = new ResizeObserver(([entry]) => measure(entry!.contentRect.width));
  const hold = ref((element) => {
    sizes.disconnect();
    row = element as HTMLElement | undefined;
    if (row) sizes.observe(row);
  });

  return {
    row: ({ fits }, tiles, classes = "") =>
      html`<ul class="tile-strip ${tiles.length > fits ? "goes-on" : ""} ${classes}" data-modality-container style="--fits: ${fits}" ${hold} @scroll=${settle}>
        ${tiles.map((tile) => html`<li>${tile}</li>`)}
      </ul>`,
    slides: ({ first, fits }, steps) => ({
      name: "resource",
      count: Math.max(1, steps - fits + 1),
      shown: first + 1,
      goTo: (slide) => goTo(slide - 1),
    }),
    restart: () => goTo(0),
  };
}

/** The distance from one tile's edge to the next one's. */
function stepOf(row: HTMLElement): number {
  const tile = row.firstElementChild as HTMLElement;
  return tile.offsetWidth + Number.parseFloat(getComputedStyle(row).columnGap);
}

const textSize = () => Number.parseFloat(getComputedStyle(document.documentElement).fontSize);
