import type { Video } from "../../assessment/attempts/question-instances";
import { authored, html, nothing } from "../../platform/markup";
import { pictureAddress } from "../../platform/markup/service-actions";
import type { PlayerState } from "../state";
import { backToList, playVideo, showVideo } from "./videos";

const frameLoads = { capture: true, handleEvent: showVideo };

/** All videos about the question, or the chosen one. */
export function videoList({ panels }: PlayerState) {
  const { videos, video, isVideoLoading } = panels;
  if (!video) return html`<ul class="video-list-container">${videos.map(item)}</ul>`;
  return html`<button type="button" class="link-button backToList" @click=${backToList}>Return to all videos</button>
    <h3 class="video-title" dir="auto">${video.name}</h3>
    <div class="view-video-container" @load=${frameLoads}>
      ${authored(video.iframe ?? "")}
      ${
        isVideoLoading
          ? html`<p id="videoLoadingScreen" role="status"><span class="loader"></span> loading video</p>`
          : nothing
      }
    </div>`;
}

function item(video: Video) {
  const { id, name, description, thumbnail } = video;
  return html`<li>
    <button type="button" data-id=${id} title=${name} @click=${() => playVideo(video)}>
      ${pictureAddress(thumbnail) ? html`<img class="thumbnail" src=${thumbnail} alt="" />` : html`<span class="icon icon-play"></span>`}
      <span><b dir="auto">${name}</b>${description && description !== name ? html`<span class="soft" dir="auto">${description}</span>` : nothing}</span>
    </button>
  </li>`;
}
