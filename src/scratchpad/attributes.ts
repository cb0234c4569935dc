import { STROKE_WIDTH } from "./tools";

/** What a host may read and change of a pad, by `get` and `set`. */
export interface PadAttributes {
  /** The element that takes the finger: the pad itself. */
  target: HTMLElement | null;
  /** The element that holds the tools. */
  toolsTarget: HTMLElement | null;
  /** Width and height of the visible paper, in the page's pixels. */
  size: [width: number, height: number];
  strokeWidth: number;
  strokeStyle: string;
  /** The address of a picture below the drawing. */
  background: string;
  /** Deprecated. When "on", every tool erases, and no colours can be chosen. */
  eraser: "on" | "off" | "";
  activeTool: string;
  id: string;
  /** The paper follows the size of its place. */
  handleResize: boolean;
}

export const usualAttributes: PadAttributes = {
  target: null,
  toolsTarget: null,
  size: [300, 300],
  strokeWidth: STROKE_WIDTH.thin,
  strokeStyle: "#000000",
  background: "",
  eraser: "",
  activeTool: "",
  id: "",
  handleResize: false,
};

/** Checks a tool's name in any letter case; "pencil" is the only one. */
export function toolName(name: unknown): string {
  if (typeof name !== "string" || !name) throw new Error("you can't initialize that tool");
  const known = name.toLowerCase();
  if (known !== "pencil") throw new Error(`${known} is not a valid tool name`);
  return known;
}
