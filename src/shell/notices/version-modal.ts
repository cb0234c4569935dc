import { html, nothing } from "../../platform/markup";
import { addOverlay } from "./notices";

/** What tells of a newer version of the app. With `force`, it can't be put off. */
export function getVersionErrorModal(force?: boolean): ReturnType<typeof html> {
  addOverlay();
  const [heading, text] = force
    ? ["Please update", "Looks like you're using a version of the app that is no longer supported!"]
    : ["Update available", "A new version of Zembra is available!"];
  return html`<div id="versionErrorModal" class="no-network">
    <h2 class="message-body">${heading}</h2>
    <p>${text}</p>
    <button type="button" class="button dusty-grey update">Update</button>
    ${force ? nothing : html`<button type="button" class="button dusty-grey dismissUpdate">Not now</button>`}
  </div>`;
}
