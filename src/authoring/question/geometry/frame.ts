import { html } from "../../../platform/markup";
import "./frame.css";

interface ToolFrame {
  id: string;
  title: string;
  address: string;
}

/** A page of the geometry tool, which takes a while to show anything. */
export const toolFrame = ({ id, title, address }: ToolFrame) =>
  html`<div class="tool-frame">
    <p class="soft">loading <span class="loader"></span></p>
    <iframe id=${id} title=${title} src=${address} @load=${removeLoader}></iframe>
  </div>`;

const removeLoader = ({ currentTarget }: Event) =>
  (currentTarget as Element).previousElementSibling?.remove();
