import { html, live, nothing } from "../platform/markup";

interface Select<Value extends string> {
  id?: string;
  /** For screen readers, where no label stands beside it. */
  name?: string;
  /** Each value with its label, in their order. */
  options: Readonly<Record<Value, string>> | readonly (readonly [value: Value, label: string])[];
  chosen: string;
  isDisabled?: boolean;
  choose(value: Value): void;
}

/** One of several, out of a list that opens. */
export function select<Value extends string>(settings: Select<Value>) {
  const { id, name, options, chosen, isDisabled = false, choose } = settings;
  const entries = Array.isArray(options) ? options : Object.entries(options);
  return html`<select
    id=${id ?? nothing}
    aria-label=${name ?? nothing}
    ?disabled=${isDisabled}
    @change=${({ target }: Event) => choose((target as HTMLSelectElement).value as Value)}
  >
    ${entries.map(([value, label]) => html`<option value=${value} .selected=${live(value === chosen)}>${label}</option>`)}
  </select>`;
}

/** A `select` below its label, in the way of `field`. */
export const selectField = <Value extends string>({
  label,
  ...settings
}: Select<Value> & { id: string; label: string }) =>
  html`<div class="field">
    <label for=${settings.id}>${label}</label>
    ${select(settings)}
  </div>`;
