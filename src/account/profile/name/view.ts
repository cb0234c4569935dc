import { field } from "../../../components/field";
import { html } from "../../../platform/markup";
import { savedNews, troubleLine } from "../../save-view";
import { leaveName, typeName } from "./actions";
import { complaintAbout, type Name } from "./state";

export const nameForm = (name: Name) =>
  html`<form id="nameForm" novalidate @submit=${saveByEnter}>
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

/** The focus stays, so that whoever hears what is wrong with the name can mend it. */
function saveByEnter(event: Event): void {
  event.preventDefault();
  leaveName();
}
