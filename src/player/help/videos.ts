import type { Video } from "../../assessment/attempts/question-instances";
import { getConceptVideos } from "../../attempt/concept-videos";
import { logPracticeVideoEvent, logPracticeVideoListEvent } from "../../attempt/later-events";
import { cleanHtml } from "../../platform/markup";
import { closeViewModal, openViewModal } from "../side-panel";
import { player, update } from "../store";

/** Milliseconds to show a loading screen at most, since some videos never report that they have loaded. */
const PATIENCE = 10_000;

let wait: ReturnType<typeof setTimeout> | undefined;

/** Lists the videos about the question; the next tap closes them again. */
export function toggleVideos(): void {
  const { panels } = player();
  if (panels.isOpen && panels.type === "video") {
    closeViewModal();
    return;
  }
  const videos = getConceptVideos().flatMap(({ video }) => video ?? []);
  update({ panels: { videos, video: null } });
  openViewModal("video");
  logPracticeVideoListEvent({});
}

export function playVideo(video: Video): void {
  if (!video.iframe) return;
  clearTimeout(wait);
  wait = setTimeout(showVideo, PATIENCE);
  update({ panels: { video, isVideoLoading: cleanHtml(video.iframe).includes("<iframe") } });
  if (video.id) logPracticeVideoEvent({ videoID: video.id });
}

export function showVideo(): void {
  clearTimeout(wait);
  update({ panels: { isVideoLoading: false } });
}

export const backToList = (): void => update({ panels: { video: null } });
