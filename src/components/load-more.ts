import { html, nothing, ref } from "../platform/markup";
import { tellWhenNear } from "../platform/view/near-screen";
import { isElementInViewport } from "../runtime/elements";
import { outcome } from "./outcome";
import type { PagedList } from "./paged-list";

/** Whoever only looks at the first items hasn't asked for more; whoever scrolls has. */
function onceWanted(load: () => void): (event: Event) => void {
  return ({ currentTarget }) => {
    const end = currentTarget as HTMLElement;
    if (scrollY > 0 || isElementInViewport(end)) load();
    else document.addEventListener("scroll", () => end.isConnected && load(), { once: true });
  };
}

/**
 * Stands below the list's items, and brings more of them: when it is pressed, or by itself as soon as it comes
 * near the screen.
 */
export function moreOf(
  { nextPage, next }: PagedList<unknown>,
  { load, loadsItself = false }: { load(): void; loadsItself?: boolean },
) {
  if (!nextPage) return nothing;
  if (next) return outcome(next, { show: () => nothing, repeat: load });
  return html`<p class="text-center">
    <button
      type="button"
      class="button small morvelle"
      @click=${load}
      @near=${onceWanted(load)}
      ${loadsItself ? ref(tellWhenNear) : nothing}
    >
      Load more
    </button>
  </p>`;
}
