import { html } from "../../../../platform/markup";
import type { BuilderState } from "../../state";
import type { GeometryState } from "./state";
import "./geometry.css";

const AUTHOR_PAGE = "/assessment/tools/geometry-tool/author.embed.html?host=zembra";

export function geometryView(_: GeometryState, { question: { questionId } }: BuilderState) {
  // An object that gets its id with the first save stands in the tool already.
  const open = document.getElementById("geometry-editor")?.getAttribute("src");
  const stored = questionId ? `&url=${API_SERVER_URL}/assessment/api/get/info/question/${questionId}` : "";
  return html`<iframe id="geometry-editor" title="Geometry tool" src=${open ?? AUTHOR_PAGE + stored}></iframe>`;
}
