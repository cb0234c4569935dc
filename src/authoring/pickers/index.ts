import { getConceptInfo } from "../../assessment/authored/concepts";
import { chips } from "../../components/chips";
import { getStandardInfo } from "../../content/standards";
import { html, nothing } from "../../platform/markup";
import { log } from "../../runtime/log";
import { withPlace } from "./concepts";
import { gradeName, gradesIn } from "./grades";
import { type Labelled, pickerInput, type Screen, typingIn } from "./input";
import { standardsBrowser } from "./standards/actions";
import { browseDialog } from "./standards/view";
import { type Choice, firstPickers, type PickedConcept, type PickersState } from "./state";
import "./pickers.css";

export { firstPickers, type PickedConcept, type PickersState };

interface ConceptPicker extends Labelled {
  concepts: readonly PickedConcept[];
  change(concepts: PickedConcept[]): void;
  isAdmin: boolean;
  /** The encoded id of the concept for which the page was opened: only administrators take that away. */
  own?: string;
  complaint?: string | null;
}

interface SinglePicker extends Labelled {
  /** Empty without a choice. The concept's title is given with `nameConcepts`. */
  encodedID: string;
  change(encodedID: string): void;
  /** The field was left without a choice. */
  onLeave?(): void;
}

interface GradePicker extends Labelled {
  /** "0" is Kindergarten, "20" higher education. */
  grades: readonly string[];
  change(grades: string[]): void;
}

interface StandardPicker extends Labelled {
  /** By id. Their titles come with `nameStandards`. */
  standards: readonly string[];
  change(standards: string[]): void;
}

/**
 * The fields in which an author picks concepts, grades and standards. What is picked is the screen's, and what is
 * being typed stands in the state that they share. The screen calls `arrangeDialogs` after each drawing. `change` also
 * hears of what is picked once more.
 */
export function pickers({ state, change }: Screen) {
  const typing = typingIn({ state, change });
  const browser = standardsBrowser({
    browsing: () => state().browsing,
    update: (browsing) => change({ browsing }),
  });

  const input = (settings: Parameters<typeof pickerInput>[1]) =>
    pickerInput({ state, change, typing }, settings);

  function switchLibrary(id: string): void {
    const others = state().inLibrary.filter((one) => one !== id);
    change({ inLibrary: others.length < state().inLibrary.length ? others : [...others, id] });
    void typing.concepts.suggest();
  }

  /** Opens the dialog of a standard picker. It searches for what was typed, which stays in the field. */
  const browse = (id: string) => browser.open(id, state().field.text.trim());

  const titleOf = (id: string) => state().titles[id] ?? id;

  async function name(ids: readonly string[], ask: (id: string) => Promise<string>): Promise<void> {
    const unknown = ids.filter((id) => state().titles[id] === undefined);
    const titles = await Promise.all(
      unknown.map(async (id) => [id, (await ask(id).catch(log)) || id] as const),
    );
    change({ titles: { ...state().titles, ...Object.fromEntries(titles) } });
  }

  const picked = ({ concept }: Choice, id: string, isAdmin: boolean) =>
    withPlace(concept!, { isAdmin, isInLibrary: state().inLibrary.includes(id) });

  return {
    concepts({ concepts, change, isAdmin, own, complaint, ...field }: ConceptPicker) {
      const add = (choice: Choice) => {
        const isPicked = concepts.some(({ encodedID }) => encodedID === choice.id);
        change([...concepts, ...(isPicked ? [] : [picked(choice, field.id, isAdmin)])]);
      };
      // Stands above the field, whose suggestions would cover it.
      return html`<div class="field picker">
        ${complaint ? html`<p class="error-msg">${complaint}</p>` : nothing}
        ${input({ ...field, kind: "concepts", add, step: () => switchLibrary(field.id) })}
        ${chips({
          name: "Concepts",
          items: concepts,
          textOf: ({ encodedID, title = titleOf(encodedID), branchName }) =>
            branchName ? `${title} (${branchName})` : title,
          remove: (concept) => change(concepts.filter((one) => one !== concept)),
          // A question keeps at least one concept.
          stays: ({ encodedID }) => concepts.length === 1 || (!isAdmin && encodedID === own),
        })}
      </div>`;
    },

    /** At most one concept, for administrators. */
    concept({ encodedID, change: changeConcept, onLeave, ...field }: SinglePicker) {
      if (!encodedID) {
        const add = (choice: Choice) => {
          // Closes the field here, so that leaving it doesn't count as leaving without a choice.
          change({ open: "", titles: { ...state().titles, [choice.id!]: choice.title! } });
          changeConcept(choice.id!);
        };
        return html`<div class="field picker">
          ${input({ ...field, kind: "concepts", add, step: () => switchLibrary(field.id), onLeave })}
        </div>`;
      }
      return html`<div class="field picker">
        <span class="label">${field.label}</span>
        ${chips({ name: "Concept", items: [encodedID], textOf: titleOf, remove: () => changeConcept("") })}
      </div>`;
    },

    grades({ grades, change, ...field }: GradePicker) {
      const add = (codes: string[]) => {
        if (codes.length > 0) change([...new Set([...grades, ...codes])]);
      };
      return html`<div class="field picker">
        ${input({
          ...field,
          kind: "grades",
          add: ({ id }) => add([id!]),
          take: (text) => add(gradesIn(text)),
        })}
        ${chips({
          name: "Grades",
          items: grades,
          textOf: gradeName,
          remove: (grade) => change(grades.filter((one) => one !== grade)),
        })}
      </div>`;
    },

    standards({ standards, change: changeStandards, ...field }: StandardPicker) {
      const { titles, browsing } = state();
      const add = (chosen: readonly { id?: string | number; title?: string }[]) => {
        const named = Object.fromEntries(chosen.map(({ id, title = "" }) => [String(id), title]));
        change({ titles: { ...state().titles, ...named } });
        changeStandards([...new Set([...standards, ...Object.keys(named)])]);
      };
      return html`<div class="field picker">
        ${input({ ...field, kind: "standards", add: (choice) => add([choice]), step: () => browse(field.id) })}
        ${chips({
          name: "Standards",
          items: standards.filter((id) => titles[id] !== undefined),
          textOf: (id) => titles[id]!,
          remove: (id) => changeStandards(standards.filter((one) => one !== id)),
        })}
        ${browseDialog(field.id, browsing, browser, { chosen: standards, add })}
      </div>`;
    },

    browse,

    /** Looks up what the standards of a stored question are called. */
    nameStandards: (ids: readonly string[]) => name(ids, async (id) => (await getStandardInfo(id)).title),

    /** The same for concepts that are known by their ids alone. */
    nameConcepts: (ids: readonly string[]) => name(ids, async (id) => (await getConceptInfo(id)).name),
  };
}
