export interface Point {
  x: number;
  y: number;
}

/** Shorter steps are the trembling of a hand, or the mouse's whole pixels. */
const SHORTEST = 2;
/** A sharper turn than this is a corner that the learner means: the cosine of about 80 degrees. */
const CORNER = 0.17;

/**
 * One line under a finger. Each piece of it reaches the finger at once, and leaves its end in the direction in which
 * the line turns, so that a quick circle is round although its points lie far apart.
 */
export class Stroke {
  /** Where the last piece led, straight, and in which direction it arrived. Both have the length 1. */
  private way: Point | null = null;
  private heading: Point | null = null;

  constructor(private end: Point) {}

  /** Adds the way to the point to the path, unless it is too short to be one. */
  draw(path: CanvasPath, to: Point): void {
    const { end } = this;
    const length = Math.hypot(to.x - end.x, to.y - end.y);
    if (length < SHORTEST) return;
    const way = { x: (to.x - end.x) / length, y: (to.y - end.y) / length };
    const turns = this.way !== null && cosine(this.way, way) > CORNER;
    const start = turns ? this.heading! : way;
    // A line that turned here will mostly turn on, though nobody knows how far.
    const heading = turns ? unit({ x: 4 * way.x - this.way!.x, y: 4 * way.y - this.way!.y }) : way;

    const reach = length / 3;
    path.moveTo(end.x, end.y);
    path.bezierCurveTo(
      end.x + start.x * reach,
      end.y + start.y * reach,
      to.x - heading.x * reach,
      to.y - heading.y * reach,
      to.x,
      to.y,
    );
    Object.assign(this, { end: to, way, heading });
  }
}

const cosine = (a: Point, b: Point) => a.x * b.x + a.y * b.y;

function unit({ x, y }: Point): Point {
  const length = Math.hypot(x, y);
  return { x: x / length, y: y / length };
}
