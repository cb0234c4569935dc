import { authorAddress } from "../../geometry/addresses";
import { toolFrame } from "../../geometry/frame";
import type { BuilderState } from "../../state";
import type { GeometryState } from "./state";
import "./geometry.css";

export function geometryView(_: GeometryState, { question: { questionId } }: BuilderState) {
  // Keeps the frame's address when the first save gives the object its id: a new address would load the tool again.
  const open = document.getElementById("geometry-editor")?.getAttribute("src");
  return toolFrame({
    id: "geometry-editor",
    title: "Geometry tool",
    address: open ?? authorAddress(questionId),
  });
}
