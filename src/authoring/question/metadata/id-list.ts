import { chips } from "../../../components/chips";
import { whenReleased } from "../../../platform/gestures/release";
import { html, live, nothing } from "../../../platform/markup";
import { state } from "../store";
import { setDetails } from "./actions";

interface IdList {
  id: string;
  label: string;
  placeholder: string;
  items: string[];
  /** The id that the typed text stands for; null when there is none. */
  read(text: string): string | null;
  change(items: string[]): void;
}

/** What belongs to the question, by its ids. Its field opens when one is to be added. */
export function idList({ id, label, placeholder, items, read, change }: IdList) {
  const { adding } = state().details;
  const isOpen = adding?.id === id;
  const open = ({ currentTarget }: Event) => {
    const place = (currentTarget as HTMLElement).parentElement!;
    setDetails({ adding: { id, text: "" } });
    place.querySelector("input")!.focus();
  };
  const take = () => {
    const { adding } = state().details;
    const item = adding?.id === id ? read(adding.text) : null;
    if (item && !items.includes(item)) change([...items, item]);
  };
  const leave = () => {
    if (state().details.adding?.id !== id) return;
    take();
    setDetails({ adding: null });
  };
  const onKey = (event: KeyboardEvent) => {
    if (event.key !== "Enter" || event.isComposing) return;
    event.preventDefault();
    take();
    setDetails({ adding: { id, text: "" } });
  };
  return html`<div class="field picker" role="group" aria-labelledby="${id}-label">
    <span class="label" id="${id}-label">${label}</span>
    <div id=${id} class="id-list">
      ${chips({
        name: label,
        items,
        textOf: (item) => item,
        remove: (item) => change(items.filter((one) => one !== item)),
      })}
      ${
        isOpen
          ? html`<input
              type="text"
              aria-label=${placeholder}
              autocomplete="off"
              autocapitalize="off"
              spellcheck="false"
              enterkeyhint="done"
              .value=${live(adding.text)}
              @input=${({ target }: Event) => setDetails({ adding: { id, text: (target as HTMLInputElement).value } })}
              @keydown=${onKey}
              @blur=${() => whenReleased(leave)}
            />`
          : html`${items.length === 0 ? html`<span class="help">${placeholder}</span>` : nothing}
              <button type="button" class="link-button" title="Click to add item" aria-label="Add to ${label}" @click=${open}>
                Add
              </button>`
      }
    </div>
  </div>`;
}
