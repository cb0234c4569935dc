export interface Point {
  x: number;
  y: number;
}

/** Shorter steps are the trembling of a hand, or the mouse's whole pixels. */
const SHORTEST = 2;

const between = (a: Point, b: Point): Point => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 });

/**
 * One line under a finger. It runs from middle to middle of the steps that the finger takes, and bends towards the
 * points between them: so it is round, however quickly it was drawn, and never waits for more than half a step.
 */
export class Stroke {
  /** How far the line is drawn. */
  private drawn: Point;
  /** Where the finger is, also after a step too short to draw. */
  private finger: Point;

  constructor(private end: Point) {
    this.drawn = end;
    this.finger = end;
  }

  /** Adds a step of the finger to the path. */
  draw(path: CanvasPath, to: Point): void {
    const { end, drawn } = this;
    this.finger = to;
    if (Math.hypot(to.x - end.x, to.y - end.y) < SHORTEST) return;
    const middle = between(end, to);
    path.moveTo(drawn.x, drawn.y);
    path.quadraticCurveTo(end.x, end.y, middle.x, middle.y);
    this.drawn = middle;
    this.end = to;
  }

  /** The finger has left: adds the last half step. The slightest movement leaves a dot, such as that of "3.5". */
  finish(path: CanvasPath): void {
    const { finger, drawn } = this;
    if (drawn.x === finger.x && drawn.y === finger.y) return;
    path.moveTo(drawn.x, drawn.y);
    path.lineTo(finger.x, finger.y);
  }
}
