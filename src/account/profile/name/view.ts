import { field } from "../../../components/field";
import { html } from "../../../platform/markup";
import { savedNews, troubleLine } from "../../save-view";
import { leaveName, typeName } from "./actions";
import { complaintAbout, type Name } from "./state";

export const nameForm = (name: Name) =>
  html`<form id="nameForm" novalidate @submit=${leaveByEnter}>
    ${field({
      id: "name",
      label: "Full Name",
      value: name.typed,
      onInput: typeName,
      onLeave: leaveName,
      complaint: name.isLeft ? complaintAbout(name) : null,
      attributes: { placeholder: "full name", maxlength: 63, autocomplete: "name", dir: "auto" },
    })}
    <p class="beside-label" role="status">${savedNews(name.news)}</p>
    ${troubleLine(name.news)}
  </form>`;

function leaveByEnter(event: Event): void {
  event.preventDefault();
  (document.activeElement as HTMLElement | null)?.blur();
}
