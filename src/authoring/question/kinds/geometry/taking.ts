import { change, state } from "../../store";
import { geometryTool } from "./tool";

/** The author was in the tool's frame, which tells nobody of changes. */
let isUsed = false;

/** An object stands in the tool alone until it is taken from there. */
export function takeFromTool(): void {
  const { answers } = state().question;
  if (answers.type !== "geometry-interactive") return;
  const object = geometryTool()?.geometry?.Util.save();
  if (object && JSON.stringify(object) !== JSON.stringify(answers.object))
    change({ answers: { type: answers.type, object } });
}

export function takeWhatWasDrawn(): void {
  if (isUsed) takeFromTool();
}

/** Whoever comes back from the tool has left a field. */
export function followGeometryTool(): void {
  const look = () => {
    isUsed ||= document.activeElement?.id === "geometry-editor";
  };
  // By then the frame has the focus.
  window.addEventListener("blur", () => setTimeout(look));
  window.addEventListener("focus", takeWhatWasDrawn);
}
