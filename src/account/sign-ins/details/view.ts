import { field } from "../../../components/field";
import { keepFocus } from "../../../components/keep-focus";
import { html, nothing } from "../../../platform/markup";
import { saveLine } from "../../save-view";
import type { AccountState } from "../../state";
import { leave, saveDetails, showPassword, typeIn } from "./actions";
import { type DetailsField, heardAbout, isFine, maySave } from "./state";

export function signInDetails({ details, hasPassword }: AccountState) {
  const own = (name: DetailsField) => ({
    id: name,
    value: details[name],
    complaint: heardAbout(name, details, hasPassword),
    onInput: typeIn(name),
    onLeave: leave(name),
  });
  const mark = (name: DetailsField) => ({ class: isFine(name, details, hasPassword) ? "valid" : "" });
  return html`<section class="card" aria-labelledby="details-title">
    <h2 id="details-title">Signing In</h2>
    ${hasPassword ? nothing : html`<p class="soft">You can also sign in with an email address or username</p>`}
    <form id="usernameForm" novalidate @mousedown=${keepFocus} @submit=${saveDetails}>
      ${
        details.hasEmail
          ? field({
              ...own("email"),
              label: "Email",
              type: "email",
              attributes: { ...mark("email"), placeholder: "email", autocomplete: "email" },
            })
          : nothing
      }
      ${field({
        ...own("login"),
        label: "Username",
        hint: details.isLoginFixed ? undefined : usernameNote,
        attributes: {
          ...mark("login"),
          placeholder: "ex: starfish",
          autocomplete: "username",
          autocapitalize: "none",
          spellcheck: "false",
          readonly: details.isLoginFixed,
          disabled: details.isLoginFixed,
        },
      })}
      ${field({
        ...own("password"),
        label: hasPassword ? "Password" : "New Password",
        type: details.isPasswordShown ? "text" : "password",
        attributes: {
          ...mark("password"),
          placeholder: "password",
          autocomplete: hasPassword ? "current-password" : "new-password",
          autocapitalize: "none",
          spellcheck: "false",
        },
      })}
      ${shownChoice("password-show", "Show my password", details.isPasswordShown, showPassword)}
      ${saveLine("usernameFormSubmit", { mayPress: maySave(details, hasPassword), news: details.news })}
    </form>
  </section>`;
}

const usernameNote = html`<span class="if-wide">Note: Username once updated cannot be changed later.</span>
  <span class="if-narrow">Username can't be changed later.</span>`;

export const shownChoice = (id: string, label: string, isShown: boolean, show: (isShown: boolean) => void) =>
  html`<label class="choice beside-label">
    <input
      type="checkbox"
      id=${id}
      .checked=${isShown}
      @change=${({ target }: Event) => show((target as HTMLInputElement).checked)}
    />
    ${label}
  </label>`;
