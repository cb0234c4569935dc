import type { Outcome } from "../../components/outcome";
import type { LearningResource } from "../../content/recommendations";
import type { Related } from "../related/state";
import { lookOf } from "../resource";
import { type StripPlace, startPlace } from "../strip";

/** A row of resources beside a practice. */
export interface Recommended {
  title: string;
  resources: Outcome<LearningResource[]>;
  place: StripPlace;
  /** All that the web site has on the concept; null until that is known. */
  related: Related | null;
}

export const firstRecommended: Recommended = {
  title: "",
  resources: "waiting",
  place: startPlace,
  related: null,
};

/**
 * The resources that have a tile, lessons first. Lessons come in reverse order, the others as the service sent them.
 */
export function inOrder(resources: LearningResource[]): LearningResource[] {
  const shown = resources.filter(lookOf);
  const isLesson = ({ artifactType }: LearningResource) => artifactType === "lesson";
  return [...shown.filter(isLesson).reverse(), ...shown.filter((resource) => !isLesson(resource))];
}

/** How many tiles stand side by side. On a phone two, so that a title can be read. */
export const tilesFitting = (width: number): number => Math.floor(width / (width > 480 ? 246 : 140));
