import { openLayer } from "../../platform/layers";
import { draw, nothing } from "../../platform/markup";
import { ae } from "../../runtime/ae";
import { resize } from "../../runtime/frame/frame-size";
import { moveTo, type WalkthroughOptions, type WalkthroughState } from "./state";
import { walkthrough } from "./view";

export function showWalkthrough({ container, view, success, exit }: WalkthroughOptions): void {
  if (!container) throw new Error("There is no place for the walkthrough");
  const isReview = view === "testView";
  let state: WalkthroughState | null = { slide: 1, hasMoved: false, isReview };

  const update = (next: WalkthroughState | null) => {
    state = next;
    draw(next ? walkthrough(next, actions) : nothing, container);
  };
  const leave = (goOn?: () => void) => {
    if (!state) return;
    update(null);
    ae.views.tv?.speakUp("walkthrough", false);
    goOn?.();
  };
  const goTo = (slide: number) => {
    if (!state) return;
    const pressed = document.activeElement;
    update(moveTo(state, slide));
    // At either end, the arrow that was pressed is gone.
    if (pressed?.matches("[hidden]")) container.querySelector<HTMLElement>(".start")?.focus();
  };
  const actions = {
    goTo,
    start: () => leave(success),
    close: () => leave(isReview ? undefined : exit),
  };

  ae.views.tv?.speakUp("walkthrough", true);
  update(state);
  openLayer({
    isOpen: () => state !== null && container.isConnected,
    goBack: () => (state && state.slide > 1 ? goTo(state.slide - 1) : actions.close()),
  });
  container.querySelector("h1")?.focus();
  resize();
}
