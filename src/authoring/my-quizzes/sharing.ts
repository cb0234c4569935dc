import { html, nothing, ref } from "../../platform/markup";
import { openLayer } from "../../platform/windows/layers";
import { closeSharing, openSharing, share } from "./actions";
import type { ListedTest } from "./state";
import { state } from "./store";

const ways = [
  { via: "twitter", name: "Twitter" },
  { via: "facebook", name: "Facebook" },
  { via: "mail", name: "E-mail" },
] as const;

/** The button under a card, and the ways to share below it. A mouse opens them by coming near. */
export function sharing(test: ListedTest, isOpen: boolean) {
  // The site's address of a test begins with its branch and its concept.
  if (!test.branchHandle || !test.conceptHandle) return nothing;
  const near = ({ pointerType, type }: PointerEvent) => {
    if (pointerType !== "mouse") return;
    if (type === "pointerleave") closeSharing();
    else openBelow(test.id);
  };
  const leave = ({ currentTarget, relatedTarget }: FocusEvent) => {
    if (relatedTarget && !(currentTarget as Element).contains(relatedTarget as Node)) closeSharing();
  };
  return html`<div class="sharing" @pointerenter=${near} @pointerleave=${near} @focusout=${leave}>
    <button
      type="button"
      class="icon-button"
      aria-label="Share ${test.title}"
      aria-expanded=${isOpen}
      aria-controls="shareTooltip"
      @click=${({ pointerType }: PointerEvent) => {
        // A mouse has opened the links already by pointing at the button.
        if (isOpen && pointerType !== "mouse") closeSharing();
        else openBelow(test.id);
      }}
    >
      <span class="icon icon-share"></span>
    </button>
    ${
      isOpen
        ? html`<div id="shareTooltip" ${ref(keepInPage)}>
            ${ways.map(
              ({ via, name }) =>
                html`<button type="button" data-sharevia=${via} @click=${() => share(test, via)}>
                  <span class="icon icon-${via}"></span> ${name}
                </button>`,
            )}
          </div>`
        : nothing
    }
  </div>`;
}

function openBelow(id: string): void {
  if (state().sharing === id) return;
  openSharing(id);
  openLayer({
    isOpen: () => state().sharing === id,
    goBack() {
      const button = document.activeElement?.closest(".sharing")?.querySelector("button");
      closeSharing();
      button?.focus();
    },
  });
}

const MARGIN = 8;

/** Lets the links begin where their button does, but never reach the page's edge. */
function keepInPage(element?: Element): void {
  // Waits until the element is in the page and can be measured.
  queueMicrotask(() => {
    if (!element) return;
    const { left, right } = element.getBoundingClientRect();
    const wanted = element.parentElement!.getBoundingClientRect().left - left;
    const room = document.documentElement.clientWidth - right - MARGIN;
    (element as HTMLElement).style.translate = `${Math.min(wanted, room)}px`;
    // Under a mouse, nothing moves by itself.
    if (!matchMedia("(hover: hover)").matches) element.scrollIntoView({ block: "nearest" });
  });
}
