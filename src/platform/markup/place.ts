import { nothing, render } from "lit-html";

/** What stands last in an element of another page, by a mark behind it. */
const marks = new WeakMap<Element, Comment>();

/**
 * For an element of somebody else's page, who may have emptied it since the last drawing. That one goes away, and what
 * arrives late for it isn't seen:
 *
 *   const show = placeIn(container);
 *   show(html`<p>Here again.</p>`);
 */
export function placeIn(container: HTMLElement): (view: unknown) => void {
  const last = marks.get(container);
  if (last?.parentNode === container) {
    render(nothing, container, { renderBefore: last });
    last.remove();
  }
  const mark = new Comment();
  marks.set(container, mark);
  container.append(mark);
  return (view) => {
    if (mark.parentNode === container) render(view, container, { renderBefore: mark });
  };
}
