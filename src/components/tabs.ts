import { html, nothing } from "../platform/markup";
import "./tabs.css";

export interface Tab<Id extends string> {
  id: Id;
  label: unknown;
  /** It can't be chosen yet. */
  isOff?: boolean;
}

interface Tabs<Id extends string> {
  /** What the tabs are a choice of, for screen readers. */
  name: string;
  tabs: Tab<Id>[];
  selected: Id;
  select(id: Id): void;
}

/** Names side by side, of which one is selected, and below them what belongs to that one. */
export function tabs<Id extends string>({ name, tabs, selected, select }: Tabs<Id>, panel: unknown) {
  const place = tabs.findIndex(({ id }) => id === selected);
  const turn = (event: KeyboardEvent) => {
    const step = { ArrowRight: 1, ArrowLeft: -1 }[event.key];
    if (!step) return;
    const { id, isOff } = tabs[(place + step + tabs.length) % tabs.length]!;
    if (isOff) return;
    select(id);
    document.getElementById(`${id}-tab`)?.focus();
  };
  return html`<div class="tabs" role="tablist" aria-label=${name} @keydown=${turn}>
      ${tabs.map(
        ({ id, label, isOff = false }) =>
          html`<button
            type="button"
            role="tab"
            id="${id}-tab"
            aria-selected=${id === selected}
            aria-controls="${id}-panel"
            aria-disabled=${isOff || nothing}
            tabindex=${id === selected ? 0 : -1}
            @click=${() => isOff || select(id)}
          >
            ${label}
          </button>`,
      )}
    </div>
    <div role="tabpanel" id="${selected}-panel" aria-labelledby="${selected}-tab">${panel}</div>`;
}
