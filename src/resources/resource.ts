import type { LearningResource } from "../content/recommendations";
import { parseAddress } from "../platform/address";
import { pictureAddress } from "../platform/markup/service-actions";
import { resourceType } from "./types";

/** The look of a resource's tile; undefined for a type that has none. */
export const lookOf = ({ artifactType }: LearningResource) => resourceType(artifactType).tile;

/** The resource's own page on the web site. */
export function resourcePath({ domain, perma = "" }: LearningResource): string {
  const folders = [domain?.branchInfo?.handle?.toLowerCase(), domain?.handle].filter(Boolean);
  // Without a concept there must be no "//" at the start: it would name another host.
  return folders.map((folder) => `/${folder}`).join("") + perma || "/";
}

/** Percent. Lower scores aren't shown, since they would put learners off. */
const WORTH_SAYING = 60;

/** The percent that learners reach after the resource, when it is good enough to be said. */
export function praise({ assessmentScore }: LearningResource, round = Math.round): number | null {
  const score = round(Number(assessmentScore ?? 0));
  return score >= WORTH_SAYING ? score : null;
}

/** Null when the resource has no picture of its own. */
export function coverOf({ coverImageSatelliteUrl, coverImage }: LearningResource): string | null {
  const cover = pictureAddress(coverImageSatelliteUrl || coverImage || "");
  // A path is one of the service, which in the app isn't the page's own host.
  return cover ? (parseAddress(cover, API_SERVER_URL || location.href)?.href ?? null) : null;
}
