/** How the pointer moved over the page while the question was on screen. */
interface MouseMoves {
  cnt: number;
  /** Pixels, each movement counted as a straight line. */
  distance: number;
  startX: number;
  startY: number;
  curX: number;
  curY: number;
}

const NOWHERE = -1;
const still = { cnt: 0, distance: 0, startX: NOWHERE, startY: NOWHERE, curX: NOWHERE, curY: NOWHERE };
/** A pointer that rests this long has ended its movement. */
const REST = 100;

let moves: MouseMoves = { ...still };
let resting: ReturnType<typeof setTimeout> | undefined;

export const getMouseMoves = (): MouseMoves => moves;

export function resetMouseMoves(): void {
  moves = { ...still };
}

export function doneMouseMove(): void {
  const { startX, startY, curX, curY } = moves;
  moves.cnt += 1;
  if (startX !== NOWHERE && startY !== NOWHERE) {
    moves.distance += Math.round(Math.hypot(curX - startX, curY - startY));
  }
  moves.startX = curX;
  moves.startY = curY;
}

export function followMouse(): void {
  document.body.addEventListener("pointermove", ({ pageX, pageY }) => {
    clearTimeout(resting);
    if (moves.startX === NOWHERE) moves.startX = pageX;
    if (moves.startY === NOWHERE) moves.startY = pageY;
    moves.curX = pageX;
    moves.curY = pageY;
    resting = setTimeout(doneMouseMove, REST);
  });
}
