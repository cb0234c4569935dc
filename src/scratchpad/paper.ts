export interface Ink {
  color: string;
  width: number;
  /** Takes drawing away and leaves the paper bare. */
  erases: boolean;
}

/** The eye sees no denser ink, and a slow phone would draw it late. */
const DENSEST = 2;

/**
 * The canvas, measured in the page's pixels and as dense as the screen. It grows with the place that it is shown in
 * and never shrinks, so that a drawing outlives every turn of the phone.
 */
export class Paper {
  readonly canvas = document.createElement("canvas");
  private readonly context = this.canvas.getContext("2d")!;
  private width = 0;
  private height = 0;
  private density = 0;

  /** Makes the paper at least as large as this. */
  cover(width: number, height: number): void {
    const density = Math.min(window.devicePixelRatio || 1, DENSEST);
    if (width <= this.width && height <= this.height && density === this.density) return;
    const before = this.density ? copyOf(this.canvas) : null;
    const { width: oldWidth, height: oldHeight } = this;
    this.width = Math.max(oldWidth, width);
    this.height = Math.max(oldHeight, height);
    this.density = density;
    this.canvas.width = Math.round(this.width * density);
    this.canvas.height = Math.round(this.height * density);
    Object.assign(this.canvas.style, { width: `${this.width}px`, height: `${this.height}px` });
    this.context.scale(density, density);
    if (before) this.context.drawImage(before, 0, 0, oldWidth, oldHeight);
  }

  /** Draws one path in the ink. */
  stroke({ color, width, erases }: Ink, path: (context: CanvasPath) => void): void {
    const { context } = this;
    context.globalCompositeOperation = erases ? "destination-out" : "source-over";
    context.strokeStyle = color;
    context.lineWidth = width;
    context.lineCap = "round";
    context.lineJoin = "round";
    context.beginPath();
    path(context);
    context.stroke();
  }

  clear(): void {
    this.context.clearRect(0, 0, this.width, this.height);
  }

  read(): ImageData {
    return this.context.getImageData(0, 0, this.canvas.width, this.canvas.height);
  }

  /** Puts back what `read` gave, or the part of it within left, top, width and height. */
  put(image: ImageData, x: number, y: number, part: number[] = []): void {
    const [toX, toY, left, top, width, height] = [x, y, ...part].map((length) => length * this.density);
    if (height === undefined) this.context.putImageData(image, toX!, toY!);
    else this.context.putImageData(image, toX!, toY!, left!, top!, width!, height);
  }

  drawImage(image: CanvasImageSource, x: number, y: number): void {
    this.context.globalCompositeOperation = "source-over";
    this.context.drawImage(image, x, y);
  }
}

function copyOf(canvas: HTMLCanvasElement): HTMLCanvasElement | null {
  if (canvas.width === 0 || canvas.height === 0) return null;
  const copy = document.createElement("canvas");
  copy.width = canvas.width;
  copy.height = canvas.height;
  copy.getContext("2d")!.drawImage(canvas, 0, 0);
  return copy;
}
