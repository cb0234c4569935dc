import { html, nothing } from "../platform/markup";
import { icons } from "./icons";

export type Pen = "thin" | "med" | "thick";

/** What is marked in the tool bar. */
type Tool = Pen | "eraser" | "palette";

export const STROKE_WIDTH = { thin: 2, med: 5, thick: 10, eraser: 25 } as const;

const PENS = { thin: "thin pen", med: "medium pen", thick: "thick pen" };

const PALETTE = {
  "#ffffff": "white",
  "#000000": "black",
  "#ff0000": "red",
  "#ff8000": "orange",
  "#ffff00": "yellow",
  "#008000": "green",
  "#0000cd": "blue",
  "#4b0082": "indigo",
  "#9400d3": "violet",
};

export interface ToolBar {
  selected: Tool;
  /** The pen to draw with again once the palette closes. */
  lastPen: Pen;
  /** The colour of the pens. */
  color: string;
  /** The deprecated switch for erasing is on: there are no colours to choose. */
  isPaletteOff: boolean;
}

export interface ToolActions {
  pickPen(pen: Pen): void;
  pickEraser(): void;
  togglePalette(): void;
  pickColor(color: string): void;
  clear(): void;
  close(): void;
}

export function toolBar({ selected, color, isPaletteOff }: ToolBar, actions: ToolActions) {
  const pen = (stroke: Pen) =>
    tool(PENS[stroke], icons[stroke], () => actions.pickPen(stroke), {
      stroke,
      isSelected: selected === stroke,
    });
  return html`<div class="toolbox" role="toolbar" aria-label="Tools" style="--ink: ${color}">
    <div class="tools">
      <div class="mobile-tools">
        ${pen("thin")} ${pen("med")} ${pen("thick")}
        ${tool("color", icons.paint, actions.togglePalette, {
          classes: "icon-paintcan js-paintbucket",
          isSelected: selected === "palette",
          isOff: isPaletteOff,
        })}
        ${tool("eraser", icons.eraser, actions.pickEraser, {
          classes: "js-eraser",
          isSelected: selected === "eraser",
        })}
        ${tool("clear scratchpad", icons.remove, actions.clear, { classes: "js-trashcan" })}
        ${tool("close", icons.close, actions.close, { classes: "js-close" })}
      </div>
    </div>
    ${selected === "palette" ? palette(color, actions.pickColor) : nothing}
  </div>`;
}

interface ToolSettings {
  classes?: string;
  stroke?: Pen;
  /** Missing for tools that act at once, and so can't be selected. */
  isSelected?: boolean;
  isOff?: boolean;
}

function tool(title: string, icon: unknown, act: () => void, settings: ToolSettings) {
  const { classes = "", stroke, isSelected, isOff = false } = settings;
  return html`<button
    type="button"
    class="tool ${classes} ${isSelected ? "selected" : ""}"
    title=${title}
    aria-label=${title}
    aria-pressed=${isSelected ?? nothing}
    data-stroke=${stroke ?? nothing}
    ?disabled=${isOff}
    @click=${act}
    @touchstart=${atTouch(act)}
  >
    ${icon}
  </button>`;
}

function palette(chosen: string, pick: (color: string) => void) {
  const swatch = ([color, name]: [string, string]) => html`<button
    type="button"
    class="swatch"
    style="--swatch: ${color}"
    title=${name}
    aria-label=${name}
    aria-pressed=${color === chosen}
    @click=${() => pick(color)}
    @touchstart=${atTouch(() => pick(color))}
  ></button>`;
  return html`<div class="palette" role="group" aria-label="color">${Object.entries(PALETTE).map(swatch)}</div>`;
}

/**
 * A finger picks as it comes down. The click that would follow is cancelled: what lies there by then, below a closed
 * pad, is not meant.
 */
const atTouch = (act: () => void) => ({
  passive: false,
  handleEvent(event: Event) {
    event.preventDefault();
    event.stopPropagation();
    act();
  },
});
