import { html, nothing } from "../../../platform/markup";
import { pages } from "../../../runtime/address/pages";

interface PreviewState {
  isOpen: boolean;
  /** Whether it was opened before: then its question stays loaded. */
  isLoaded: boolean;
}

/** A question as learners see it, below its row. */
export const questionPreview = (id: string, { isOpen, isLoaded }: PreviewState) =>
  html`<div id="preview-${id}" class="question-preview" ?inert=${!isOpen}>
    <div>
      ${
        isLoaded
          ? html`<p class="loading">loading <span class="loader"></span></p>
              <iframe title="Question Preview" src="${addressOf(id)}" @load=${fit}></iframe>`
          : nothing
      }
    </div>
  </div>`;

const addressOf = (id: string) => `${pages.practice()}?test/view/question/${id}?type=previewQuestion`;

const followers = new WeakMap<Element, ResizeObserver>();

/** The frame is as high as what the player shows in it, from now on. */
function fit({ currentTarget }: Event): void {
  const frame = currentTarget as HTMLIFrameElement;
  followers.get(frame)?.disconnect();
  const body = frame.contentDocument?.body;
  if (!body) return;
  frame.previousElementSibling?.remove();
  const follower = new ResizeObserver(() => {
    frame.style.height = `${body.scrollHeight + 20}px`;
  });
  follower.observe(body);
  followers.set(frame, follower);
}
