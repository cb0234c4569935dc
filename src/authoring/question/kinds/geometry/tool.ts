import type { QuestionVariable } from "../../../../assessment/authored";
import { authorAddress } from "../../geometry/addresses";
import type { GeometryObject } from "./state";

/** The geometry tool in its frame: a page of the service's, which knows how its objects are drawn and kept. */
export interface GeometryTool extends Window {
  geometry?: {
    Util: {
      /** Nothing when there is nothing to save. */
      save(): GeometryObject | undefined;
      stopAutoSaving(): void;
      getAllSupportedElements?(): string[];
      getUniqueElementsType(): string[];
    };
    updateVariable?(variable: QuestionVariable, isRemoved: boolean): void;
  };
  /** An interval's id. It is cleared when the author chooses another type. */
  stateTimerId?: number;
}

/** What to say to an author who wants to store a drawing while there is no tool yet. */
export const NOT_LOADED = "The geometry tool hasn't loaded yet. Please try again in a moment.";

/** Null while it isn't there, or can't be reached. */
export function geometryTool(): GeometryTool | null {
  const frame = document.getElementById("geometry-editor") as HTMLIFrameElement | null;
  try {
    const tool = frame?.contentWindow as GeometryTool | null | undefined;
    return tool?.geometry ? tool : null;
  } catch {
    return null;
  }
}

/** Keeps the tool's variables in step with the question's. */
export function tellGeometryTool(variable: QuestionVariable | undefined, isRemoved = false): void {
  if (variable) geometryTool()?.geometry?.updateVariable?.(variable, isRemoved);
}

/** Loads the object anew after another page has saved it. */
export function reloadGeometryTool(questionId: string): void {
  stopGeometryTool();
  // Until the new page is there, the old one would hand over what it has.
  const tool = geometryTool();
  if (tool) tool.geometry = undefined;
  document.getElementById("geometry-editor")?.setAttribute("src", authorAddress(questionId));
}

/** Call this before the tool's frame is removed, or the tool goes on saving by itself. */
export function stopGeometryTool(): void {
  const tool = geometryTool();
  tool?.geometry?.Util.stopAutoSaving();
  tool?.clearInterval(tool.stateTimerId);
}
