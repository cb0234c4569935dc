import type { Credit } from "../../../assessment/authored";
import { field } from "../../../components/field";
import { select } from "../../../components/select";
import { html, nothing } from "../../../platform/markup";
import { dayText } from "../metadata/dates";
import type { BuilderState } from "../state";
import { closeCredit, editCredit, keepCredit, openNewCredit, removeCredit, write } from "./actions";
import { type CreditForm, ROLES, refusedSign } from "./state";
import "./credits.css";

/** Who has worked on the question, and when. */
export const creditList = ({ question, creditForm }: BuilderState) =>
  html`<div class="credits">
    <h3>Credits</h3>
    <ul id="creditContainer">
      ${question.credits.map((credit) => html`<li>${creditForm?.before === credit ? form(creditForm) : line(credit)}</li>`)}
    </ul>
    ${creditForm && !creditForm.before ? form(creditForm) : nothing}
    <button type="button" id="addCredit" class="link-button" title="Add attribute" ?hidden=${creditForm?.before === null} @click=${openNewCredit}>Add</button>
  </div>`;

function line(credit: Credit) {
  const { role, name, at } = credit;
  return html`<span class="role">${ROLES[role] ?? role}</span>
    <span class="name" dir="auto" title=${name}>${name}</span>
    ${at ? html`<small>${role === "editor" ? "Edited on" : "Created on"} ${dayText(new Date(at))}</small>` : nothing}
    <span class="ways">
      <button type="button" class="link-button" aria-label="Edit ${name}" @click=${() => editCredit(credit)}>Edit</button>
      <button type="button" class="link-button" aria-label="Remove ${name}" @click=${() => removeCredit(credit)}>
        Remove
      </button>
    </span>`;
}

function form({ before, role, name, complaint }: CreditForm) {
  const sign = complaint && refusedSign(name);
  return html`<form class="credit-form" @submit=${keepCredit}>
    ${select({ name: "Role", options: ROLES, chosen: role, choose: (role) => write({ role }) })}
    ${field({
      id: "creditName",
      label: "Name",
      value: name,
      complaint,
      hint: sign && `Write it without "${sign}".`,
      attributes: { autocomplete: "off", maxlength: 200, placeholder: "Name" },
      onInput: (name) => write({ name }),
    })}
    <div class="buttons">
      <button class="button small">${before ? "Update" : "Add"}</button>
      <button type="button" class="button small dusty-grey" @click=${closeCredit}>Cancel</button>
    </div>
  </form>`;
}
