import { draw, html } from "../platform/markup";
import { placeIn } from "../platform/markup/place";
import { withoutSecrets } from "../platform/secrets";
import { type Elements, elementsOf } from "../runtime/elements-of";
import { type PadAttributes, toolName, usualAttributes } from "./attributes";
import { type Ink, Paper } from "./paper";
import { startPencil } from "./pencil";
import { type Pen, STROKE_WIDTH, type ToolActions, type ToolBar, toolBar } from "./tools";
import "./scratchpad.css";

export type PadOptions = Partial<Omit<PadAttributes, "target">> & {
  target: Elements;
  /** Accepted from hosts that set it; without effect, since lines are always drawn under the finger. */
  useOffset?: boolean;
};

let pads = 0;

/**
 * A drawing pad with its tools. It keeps its drawing while it is closed, and through every size of its place.
 *
 *   const pad = new Scratchpad({ target: "#notes", handleResize: true });
 *   pad.onclose = showQuestion;
 */
export class Scratchpad {
  /** Not used here: the host may keep a drawing in it. */
  saveState: unknown = null;
  /** The host may set these: they run after each opening and closing. */
  onopen: () => void = () => {};
  onclose: () => void = () => {};

  private readonly paper = new Paper();
  private readonly wrapper = document.createElement("div");
  private readonly attributes: PadAttributes;
  private drawTools: (view: unknown) => void = () => {};
  private tools: ToolBar = { selected: "thin", lastPen: "thin", color: "#000000", isPaletteOff: false };

  constructor({ target, useOffset, ...attributes }: PadOptions) {
    if (!target) throw new Error("missing target");
    const [container] = elementsOf(target);
    if (!container) throw new Error("Must specify the target container element.");
    const id = `annotation-canvas-${++pads}`;
    this.attributes = { ...usualAttributes, ...attributes, id, target: this.wrapper };

    const { canvas } = this.paper;
    canvas.id = id;
    canvas.className = "annotation-canvas";
    this.wrapper.className = "annotation-tool-wrapper";
    draw(
      html`<div class="annotation-canvas-container">${canvas}</div>
        <div class="annotation-tools"></div>`,
      this.wrapper,
    );
    container.prepend(this.wrapper);
    startPencil(this.paper, () => this.takeInk());
    this.attributes.activeTool = "pencil";
    this.renderUtils(this.wrapper.querySelector<HTMLElement>(".annotation-tools")!);
    this.paper.cover(...this.attributes.size);
    this.fillPlace();
    // An observer hears of a new size only after the listeners that close the pad when the phone is turned.
    if (this.attributes.handleResize) new ResizeObserver(() => this.fillPlace()).observe(this.wrapper);
  }

  open(): void {
    this.resetActiveTools();
    this.wrapper.classList.remove("hide");
    this.onopen();
  }

  close(): void {
    this.safeClosePalette();
    this.wrapper.classList.add("hide");
    this.onclose();
  }

  clear(): void {
    this.paper.clear();
  }

  /** The whole paper, in pixels of the screen. */
  getImgData(): ImageData {
    return this.paper.read();
  }

  /** The drawing as a data address. */
  getImg(type = "image/png"): string {
    return this.paper.canvas.toDataURL(type);
  }

  /** Puts back what `getImgData` gave, or the part of it within left, top, width and height. */
  putImageData(image: ImageData, x: number, y: number, ...part: number[]): void {
    this.paper.put(image, x, y, part);
  }

  drawImage(image: HTMLImageElement | string, x: number, y: number): void {
    const picture = typeof image === "string" ? Object.assign(new Image(), { src: image }) : image;
    picture.decode().then(
      () => this.paper.drawImage(picture, x, y),
      () => console.warn("The scratchpad can't show this picture:", withoutSecrets(picture.src)),
    );
  }

  get<Name extends keyof PadAttributes>(name: Name): PadAttributes[Name] {
    return this.attributes[name];
  }

  set<Name extends keyof PadAttributes>(name: Name, value: PadAttributes[Name]): void {
    this.attributes[name] = value;
    const { size, background, eraser, toolsTarget } = this.attributes;
    if (name === "toolsTarget" && toolsTarget) this.drawTools = placeIn(toolsTarget);
    if (name === "size") this.paper.cover(...size);
    if (name === "background") {
      this.paper.canvas.style.background = `url(${JSON.stringify(background)}) no-repeat`;
    }
    if (name === "eraser") this.showTools({ isPaletteOff: eraser === "on" });
  }

  /** "clearCanvas" clears the paper, "close" closes the palette, "renderUtils" puts the tools into the element. */
  trigger(event: string, place?: Elements): void {
    if (event === "clearCanvas") this.clear();
    else if (event === "close") this.safeClosePalette();
    else if (event === "renderUtils" && place) this.renderUtils(place);
  }

  getCanvasRef(): HTMLCanvasElement {
    return this.paper.canvas;
  }

  setTarget(target: Elements): void {
    this.set("target", elementsOf(target)[0] ?? null);
  }

  getTarget(): HTMLElement | null {
    return this.get("target");
  }

  setActiveTool(name: string): void {
    if (!this.attributes.target) throw new Error("An HTML target isn't set.");
    this.set("activeTool", toolName(name));
  }

  /** Takes up the thin pen. */
  resetActiveTools(): void {
    this.click("thin");
  }

  setStrokeWidth(width: number | string): void {
    const pixels = Number.parseFloat(String(width));
    if (Number.isNaN(pixels)) throw new Error("Can not parse stroke width");
    this.set("strokeWidth", pixels);
  }

  setStrokeStyle(color: string): void {
    this.set("strokeStyle", color);
  }

  setBackground(address: string): void {
    this.set("background", address);
  }

  /** Puts the tools into the element. */
  renderUtils(place: Elements): void {
    this.set("toolsTarget", elementsOf(place)[0] ?? null);
    this.showTools({});
  }

  readonly eraser = {
    on: () => this.set("eraser", "on"),
    off: () => {
      this.set("eraser", "off");
      this.setStrokeStyle("#000000");
    },
  };

  /** Closes the palette and takes up the last pen again. */
  safeClosePalette(): void {
    if (this.tools.selected !== "palette") return;
    const { lastPen } = this.tools;
    this.showTools({ selected: lastPen });
    this.click(lastPen);
  }

  private readonly actions: ToolActions = {
    pickPen: (pen: Pen) => {
      this.safeClosePalette();
      this.showTools({ selected: pen, lastPen: pen });
      this.setStrokeStyle(this.tools.color);
      this.setStrokeWidth(STROKE_WIDTH[pen]);
    },
    pickEraser: () => {
      if (this.tools.selected === "eraser") return;
      this.safeClosePalette();
      this.showTools({ selected: "eraser", color: this.attributes.strokeStyle });
      this.setStrokeWidth(STROKE_WIDTH.eraser);
    },
    togglePalette: () => {
      if (this.tools.selected === "palette") this.safeClosePalette();
      else this.showTools({ selected: "palette" });
    },
    pickColor: (color: string) => {
      this.showTools({ color });
      this.safeClosePalette();
    },
    clear: () => this.clear(),
    close: () => this.close(),
  };

  /** Clicks the tool as the learner would, since hosts count these clicks. */
  private click(pen: Pen): void {
    this.attributes.toolsTarget?.querySelector<HTMLElement>(`[data-stroke="${pen}"]`)?.click();
  }

  private showTools(change: Partial<ToolBar>): void {
    this.tools = { ...this.tools, ...change };
    this.wrapper.classList.toggle("eraser-active", this.tools.selected === "eraser");
    this.drawTools(toolBar(this.tools, this.actions));
  }

  /** The ink of the stroke that begins now. */
  private takeInk(): Ink {
    this.safeClosePalette();
    const { strokeStyle, strokeWidth, eraser } = this.attributes;
    return {
      color: strokeStyle,
      width: strokeWidth,
      erases: this.tools.selected === "eraser" || eraser === "on",
    };
  }

  /** A pad that is not on show has no size, and waits. */
  private fillPlace(): void {
    const { clientWidth, clientHeight } = this.wrapper;
    if (clientWidth > 0 && clientHeight > 0) this.set("size", [clientWidth, clientHeight]);
  }
}
