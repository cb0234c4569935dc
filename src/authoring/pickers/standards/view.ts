import { dialog } from "../../../components/dialog";
import { outcome, payloadOf } from "../../../components/outcome";
import { pageNumbers } from "../../../components/page-numbers";
import { selectField } from "../../../components/select";
import { type ListedStandard, STANDARDS_PER_PAGE } from "../../../content/standards";
import { html, live, nothing } from "../../../platform/markup";
import type { BrowseActions } from "./actions";
import { ALL, type Browsing, rowsOf } from "./state";
import "./standards.css";

interface Adding {
  /** The ids of the standards that the picker has already. */
  chosen: readonly string[];
  add(standards: readonly ListedStandard[]): void;
}

export function browseDialog(picker: string, browsing: Browsing | null, actions: BrowseActions, to: Adding) {
  const id = `${picker}-browse`;
  const isOpen = browsing?.picker === picker;
  return dialog(id, isOpen ? id : null, isOpen ? content(id, browsing, actions, to) : nothing, {
    size: "medium",
    classes: "browse-standards",
  });
}

function content(id: string, browsing: Browsing, actions: BrowseActions, { chosen, add }: Adding) {
  const { subject, grade, board, subjects, grades, boards, found, ticked, page } = browsing;
  const isChosen = (standard: ListedStandard) => chosen.includes(String(standard.id));
  const addTicked = () => {
    const rows = rowsOf(payloadOf(found) ?? {}, browsing);
    if (ticked.length === 0 && !rows.some(isChosen)) {
      actions.refuse();
      return;
    }
    actions.close();
    add(ticked);
  };
  const filter = (name: string, value: string, values: readonly string[], choose: (value: string) => void) =>
    selectField({
      id: `${id}-${name}`,
      label: `${name}:`,
      options: [ALL, ...values].map((one) => [one, one] as const),
      chosen: value,
      isDisabled: values.length === 0,
      choose,
    });
  const row = (standard: ListedStandard) => {
    const { standardBoard, title, description } = standard;
    const isTicked = isChosen(standard) || ticked.some((one) => one.id === standard.id);
    return html`<li>
      <label class="choice">
        <input
          type="checkbox"
          .checked=${live(isTicked)}
          ?disabled=${isChosen(standard)}
          @change=${({ target }: Event) => actions.tick(standard, (target as HTMLInputElement).checked)}
        />
        <span dir="auto"><b>${standardBoard?.longname} ${title}</b> ${description}</span>
      </label>
    </li>`;
  };
  return html`<h2>Standards</h2>
    <div class="filters">
      ${filter("subject", subject, subjects, actions.chooseSubject)}
      ${filter("grades", grade, grades, actions.chooseGrade)}
      ${filter(
        "standards",
        board,
        boards.map(({ longname }) => longname),
        actions.chooseBoard,
      )}
    </div>
    <div class="found" tabindex="0" role="group" aria-label="Standards found">
      ${outcome(found, {
        shape: "rows",
        repeat: () => actions.show(page),
        show(reply) {
          const rows = rowsOf(reply, browsing);
          if (rows.length === 0) return html`<p>There are no standards for combination selected!</p>`;
          return html`<ul>
              ${rows.map(row)}
            </ul>
            ${pageNumbers({
              page,
              count: Math.ceil((reply.total ?? 0) / STANDARDS_PER_PAGE),
              go: (to) => actions.show(to),
            })}`;
        },
      })}
    </div>
    <p class="error-msg" role="alert">${browsing.isMissingOne ? "Please select one standard" : ""}</p>
    <div class="buttons">
      <button type="button" class="button dusty-grey" data-way-back @click=${actions.close}>Cancel</button>
      <button type="button" class="button" @click=${addTicked}>Add Standards</button>
    </div>`;
}
