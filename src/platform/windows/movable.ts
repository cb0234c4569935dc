import { askWhatIsSeen } from "./modal";
import "./movable.css";

/** Pixels of a dialog's height that stay in sight: its heading can always be taken hold of again. */
const REST = 64;

const between = (least: number, value: number, most: number) => Math.max(least, Math.min(value, most));

/** Lets a dialog be moved by its heading, with a mouse or a finger, so that the page behind it can be read. */
export function makeMovable(modal: HTMLElement): void {
  let [x, y] = [0, 0];
  let seen: Pick<DOMRectReadOnly, "top" | "bottom"> | null = null;
  const moveTo = (nextX: number, nextY: number) => {
    const { top: highest, bottom: lowest } = seen ?? { top: 0, bottom: innerHeight };
    const { left, right, top } = modal.getBoundingClientRect();
    x = between(x - left, nextX, innerWidth - (right - x));
    y = between(highest - (top - y), nextY, lowest - REST - (top - y));
    modal.style.translate = `${x}px ${y}px`;
  };
  const headingAt = ({ target }: Event) => (target as Element).closest<HTMLElement>(".movable > h2");

  modal.classList.add("movable");
  modal.addEventListener("pointerdown", (down) => {
    const heading = headingAt(down);
    if (!heading || down.button !== 0 || !down.isPrimary) return;
    const [fromX, fromY] = [x - down.clientX, y - down.clientY];
    const follow = ({ clientX, clientY }: PointerEvent) => moveTo(fromX + clientX, fromY + clientY);
    askWhatIsSeen((part) => {
      seen = part;
    });
    heading.setPointerCapture(down.pointerId);
    heading.addEventListener("pointermove", follow);
    const end = () => heading.removeEventListener("pointermove", follow);
    heading.addEventListener("lostpointercapture", end, { once: true });
  });
  // The caret stays in its field.
  modal.addEventListener("mousedown", (event) => headingAt(event) && event.preventDefault());

  // A dialog that grows does so in both directions, and a window may become smaller.
  const stay = () => moveTo(x, y);
  const size = new ResizeObserver(stay);
  size.observe(modal);
  addEventListener("resize", stay);
  modal.addEventListener("closed", () => {
    size.disconnect();
    removeEventListener("resize", stay);
  });
}
