import { html } from "../../../../platform/markup";
import { authorAddress } from "../../geometry/addresses";
import type { BuilderState } from "../../state";
import type { GeometryState } from "./state";
import "./geometry.css";

export function geometryView(_: GeometryState, { question: { questionId } }: BuilderState) {
  // Keeps the frame's address when the first save gives the object its id: a new address would load the tool again.
  const open = document.getElementById("geometry-editor")?.getAttribute("src");
  return html`<iframe id="geometry-editor" title="Geometry tool" src=${open ?? authorAddress(questionId)}></iframe>`;
}
