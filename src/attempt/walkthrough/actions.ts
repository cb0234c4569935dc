/*
 * Runs the walkthrough in the given container from one store, which holds the open flag and the
 * slide. The controls change that state and the drawing follows it, so closing means drawing
 * nothing. Start, close and going back from the first slide share one way out, which then calls
 * the caller's callback.
 */
import { draw, nothing } from "../../platform/markup";
import { store } from "../../platform/store";
import { openLayer } from "../../platform/windows/layers";
import { resize } from "../../runtime/frame/frame-size";
import { page } from "../page";
import type { WalkthroughOptions, WalkthroughState } from "./state";
import { walkthrough } from "./view";

export function showWalkthrough({ container, view, success, exit }: WalkthroughOptions): void {
  if (!container) throw new Error("There is no place for the walkthrough");
  const isReview = view === "testView";
  const { state, update, start } = store<WalkthroughState>({
    isOpen: true,
    slide: 1,
    hasMoved: false,
    isReview,
  });
  // The check lets the walkthrough be left once: a second press can't begin the practice or call
  // `exit` again.
  const leave = (goOn?: () => void) => {
    if (!state().isOpen) return;
    update({ isOpen: false });
    page?.speakUp("walkthrough", false);
    goOn?.();
  };
  const goTo = (slide: number) => {
    // Read before the update, because the redraw can hide the arrow that was pressed.
    const pressed = document.activeElement;
    update({ slide, hasMoved: true });
    // At the first and the last slide, the pressed arrow is hidden and would lose the focus.
    if (pressed?.matches("[hidden]"))
      container.querySelector<HTMLElement>(".start")?.focus({ preventScroll: true });
  };
  const actions = {
    goTo,
    start: () => leave(success),
    close: () => leave(isReview ? undefined : exit),
  };

  page?.speakUp("walkthrough", true);
  start((state) => draw(state.isOpen ? walkthrough(state, actions) : nothing, container));
  // Going back from slide 3 shows slide 2, and from slide 1 it closes. A container taken out of
  // the page counts as closed too.
  openLayer({
    isOpen: () => state().isOpen && container.isConnected,
    goBack: () => (state().slide > 1 ? goTo(state().slide - 1) : actions.close()),
  });
  container.querySelector("h1")?.focus({ preventScroll: true });
  resize();
}
