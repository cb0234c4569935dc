import { authorAddress } from "../../geometry/addresses";
import { toolFrame } from "../../geometry/frame";
import type { BuilderState } from "../../state";
import type { GeometryState } from "./state";
import "./geometry.css";

export function geometryView({ type }: GeometryState, { question: { questionId }, saving }: BuilderState) {
  // A question that was a text until now has nothing that the tool could open.
  const isStored = saving.stored?.questionTypeName === type;
  // Keeps the frame's address when the first save gives the object its id: a new address would load the tool again.
  const open = document.getElementById("geometry-editor")?.getAttribute("src");
  return toolFrame({
    id: "geometry-editor",
    title: "Geometry tool",
    address: open ?? authorAddress(isStored ? questionId : ""),
  });
}
