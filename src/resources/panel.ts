import { outcomeOf } from "../components/outcome";
import type { LearningResource } from "../content/recommendations";
import { draw } from "../platform/markup";
import { store } from "../platform/store";
import { resize } from "../runtime/frame/frame-size";
import { type Opening, openResource } from "./open";
import { columnsFitting, pausePanel } from "./pause/view";
import { type RecommendationsWanted, recommendationsFor } from "./recommendations";
import { firstRecommended, type Recommended, tilesFitting } from "./recommended/state";
import { recommendedPanel } from "./recommended/view";
import { relatedTo } from "./related/load";
import type { Related } from "./related/state";
import { makeStrip, type Strip } from "./strip";

export interface PanelSettings extends RecommendationsWanted, Opening {
  title?: string;
  /** Shows smaller tiles, for a learner whose practice is paused. */
  isPause?: boolean;
  /** Adds a link to all that the web site has on the concept. */
  related?: { isStudent: boolean; found?(related: Related): void };
  /** Runs after a request has ended and the panel was drawn. */
  drawn?(): void;
}

let latestStrip: Strip | undefined;

/** Shows what else a concept can be learnt from, in place of what the container held. */
export function showRecommended(container: HTMLElement, settings: PanelSettings): void {
  const panel = store<Recommended>({ ...firstRecommended, title: settings.title ?? "" });
  const [view, fitting] = settings.isPause ? [pausePanel, columnsFitting] : [recommendedPanel, tilesFitting];
  const strip = makeStrip({
    place: () => panel.state().place,
    move: (place) => panel.update({ place }),
    fitting,
  });
  const load = async () => {
    panel.update({ resources: "waiting" });
    panel.update({ resources: await outcomeOf(recommendationsFor(settings)) });
    resize();
    settings.drawn?.();
  };
  const open = (resource: LearningResource) => openResource(resource, settings);

  // An element for each panel, so that what arrives late for an earlier one isn't seen.
  const place = document.createElement("div");
  container.replaceChildren(place);
  panel.start((state) => draw(view(state, { strip, open, repeat: load }), place));
  latestStrip = strip;
  load();
  if (settings.related) addRelated(settings.encodedID, settings.related, panel.update);
}

async function addRelated(
  encodedID: string,
  { isStudent, found }: NonNullable<PanelSettings["related"]>,
  update: (change: Pick<Recommended, "related">) => void,
): Promise<void> {
  const related = await relatedTo(encodedID, isStudent).catch(() => null);
  if (!related) return;
  update({ related });
  found?.(related);
}

/** Puts the latest panel's tiles back to their start. */
export const resizeRecommendations = (): void => latestStrip?.restart();
