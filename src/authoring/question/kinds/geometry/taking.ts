import { change, state } from "../../store";
import { geometryTool } from "./tool";

/** Whether the author has been in the tool's frame, which doesn't report changes. */
let isUsed = false;

/** Copies the object from the tool into the question: until then, only the tool has it. */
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

/** Takes the object whenever the author comes back from the tool's frame. */
export function followGeometryTool(): void {
  const look = () => {
    isUsed ||= document.activeElement?.id === "geometry-editor";
  };
  // Waits until the frame has the focus.
  window.addEventListener("blur", () => setTimeout(look));
  window.addEventListener("focus", takeWhatWasDrawn);
}
