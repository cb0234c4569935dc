import { field } from "../../../components/field";
import { keepFocus } from "../../../components/keep-focus";
import { html } from "../../../platform/markup";
import { saveLine } from "../../save-view";
import { shownChoice } from "../details/view";
import { leave, savePassword, showPasswords, typeIn } from "./actions";
import { complaintAbout, maySave, type Password, type PasswordField } from "./state";

export function passwordForm(form: Password) {
  // Only the new password can get a check mark: whether the current one is right, the service alone knows.
  const isFine = (id: PasswordField) =>
    id === "newpassword" && form.left.includes(id) && form[id] !== "" && !complaintAbout(id, form);
  const password = (id: PasswordField, label: string, autocomplete: string) =>
    field({
      id,
      label,
      value: form[id],
      type: form.areShown ? "text" : "password",
      complaint: form.left.includes(id) ? complaintAbout(id, form) : null,
      onInput: typeIn(id),
      onLeave: leave(id),
      attributes: {
        class: isFine(id) ? "valid" : "",
        autocomplete,
        autocapitalize: "none",
        spellcheck: "false",
      },
    });
  return html`<section class="card" aria-labelledby="password-title">
    <h2 id="password-title">Password</h2>
    <form id="passwordForm" novalidate @mousedown=${keepFocus} @submit=${savePassword}>
      ${password("currentpassword", "Current Password", "current-password")}
      ${password("newpassword", "New Password", "new-password")}
      ${shownChoice("passwords-show", "Show my passwords", form.areShown, showPasswords)}
      ${saveLine("passwordFormSubmit", { mayPress: maySave(form), news: form.news })}
    </form>
  </section>`;
}
