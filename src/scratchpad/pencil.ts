import type { Ink, Paper } from "./paper";
import { type Point, Stroke } from "./stroke";

/**
 * Draws under a finger, a pen or a pressed mouse button. `begin` says in which ink, each time that one comes down.
 */
export function startPencil(paper: Paper, begin: () => Ink): void {
  const { canvas } = paper;
  // Without this, the browser waits for a finger to leave its place before it reports the first movement.
  canvas.addEventListener("touchstart", (event) => event.preventDefault(), { passive: false });

  canvas.addEventListener("pointerdown", (down) => {
    // A second finger, or the hand that rests on the glass, doesn't draw.
    if (!down.isPrimary || down.button !== 0) return;
    down.preventDefault();
    canvas.setPointerCapture(down.pointerId);
    const ink = begin();
    const { left, top } = canvas.getBoundingClientRect();
    const place = ({ clientX, clientY }: PointerEvent): Point => ({ x: clientX - left, y: clientY - top });
    const stroke = new Stroke(place(down));

    const over = new AbortController();
    const listen = (type: "pointermove" | "lostpointercapture", act: (event: PointerEvent) => void) =>
      canvas.addEventListener(type, (event) => event.pointerId === down.pointerId && act(event), {
        signal: over.signal,
      });
    listen("pointermove", (move) => {
      paper.stroke(ink, (path) => {
        for (const event of pointsOf(move)) stroke.draw(path, place(event));
      });
    });
    listen("lostpointercapture", () => {
      paper.stroke(ink, (path) => stroke.finish(path));
      over.abort();
    });
  });
}

/** A screen reports a finger more often than it draws: the points that it saw since its last picture. */
function pointsOf(move: PointerEvent): PointerEvent[] {
  const points = move.getCoalescedEvents?.() ?? [];
  return points.length > 0 ? points : [move];
}
