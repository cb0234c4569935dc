import { html } from "../../../../platform/markup";
import { authorAddress } from "../../geometry/addresses";
import type { BuilderState } from "../../state";
import type { GeometryState } from "./state";
import "./geometry.css";

export function geometryView(_: GeometryState, { question: { questionId } }: BuilderState) {
  // An object that gets its id with the first save stands in the tool already.
  const open = document.getElementById("geometry-editor")?.getAttribute("src");
  return html`<iframe id="geometry-editor" title="Geometry tool" src=${open ?? authorAddress(questionId)}></iframe>`;
}
