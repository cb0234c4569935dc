/*
 * Draws the recommended panel from its state alone: heading, arrows, the strip of tiles and a link
 * to everything else on the concept. Taps go back through `PanelActions`, whose owner changes the
 * state and has the panel drawn again.
 */
import { payloadOf } from "../../components/outcome";
import { slideArrow } from "../../components/slides";
import type { LearningResource } from "../../content/recommendations";
import { html, nothing } from "../../platform/markup";
import { awaitedResources } from "../awaited";
import { seeAll } from "../related/view";
import type { Strip } from "../strip";
import { resourceTile } from "../tile";
import { inOrder, type Recommended } from "./state";
import "./recommended.css";

/**
 * `pausePanel` takes the same actions, so `showRecommended` can choose either view.
 */
export interface PanelActions {
  strip: Strip;
  open(resource: LearningResource): void;
  repeat(): void;
}

/** Nothing at all for a concept without resources. */
export function recommendedPanel(state: Recommended, { strip, open, repeat }: PanelActions) {
  const { title, resources, place, related } = state;
  const found = payloadOf(resources);
  const tiles = inOrder(found ?? []);
  // Only an answered request can make the panel vanish. While `found` is undefined, the section
  // stays to show the waiting or the failure.
  if (found && tiles.length === 0) return nothing;

  const slides = strip.slides(place, tiles.length);
  // The total includes the practice itself.
  const hasMore = related && resources !== "waiting" && related.total !== (found?.length ?? 0) + 1;
  // With five resources found, a total of six means that nothing else is left, and the link is
  // omitted.
  return html`<section class="recommended">
    <header>
      <h2 class="set-title">${title}</h2>
      ${slides.count > 1 ? [slideArrow(slides, "previous"), slideArrow(slides, "next")] : nothing}
    </header>
    ${awaitedResources(resources, repeat, () =>
      strip.row(
        place,
        tiles.map((resource) => resourceTile(resource, () => open(resource))),
      ),
    )}
    ${hasMore ? html`<p class="more">${seeAll(related)}</p>` : nothing}
  </section>`;
}
