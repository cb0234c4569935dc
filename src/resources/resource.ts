import type { LearningResource } from "../content/recommendations";
import { parseAddress } from "../platform/address";
import { pictureAddress } from "../platform/service-actions";
import { resourceType } from "./types";

/** Undefined for a type that has no tile. */
export const lookOf = ({ artifactType }: LearningResource) => resourceType(artifactType).tile;

/** The resource's own page on the web site. */
export function resourcePath({ domain, perma = "" }: LearningResource): string {
  const folders = [domain?.branchInfo?.handle?.toLowerCase(), domain?.handle].filter(Boolean);
  // Without a concept there must be no "//" at the start: it would name another host.
  return folders.map((folder) => `/${folder}`).join("") + perma || "/";
}

/** Percent. A lower score would send learners away. */
const WORTH_SAYING = 60;

/** The percent that learners reach after the resource, when it is good enough to be said. */
export function praise({ assessmentScore }: LearningResource, round = Math.round): number | null {
  const score = round(Number(assessmentScore ?? 0));
  return score >= WORTH_SAYING ? score : null;
}

/** Null when the resource has no picture of its own. */
export function coverOf({ coverImageSatelliteUrl, coverImage }: LearningResource): string | null {
  const cover = pictureAddress(coverImageSatelliteUrl || coverImage || "");
  // The app's own pages lie elsewhere.
  return cover ? (parseAddress(cover, API_SERVER_URL || location.href)?.href ?? null) : null;
}
