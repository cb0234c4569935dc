/*
 * Shows two fields that suggest as one types, with chips for what was chosen. `picker` keeps the
 * text and choices of one field and returns the function that draws it; its source turns typed
 * text into suggestions. Choosing one either adds a chip or, for the entry without a `title`,
 * switches the concepts between the library and the published ones.
 */
import { chips } from "../../../src/components/chips";
import {
  emptyField,
  remembering,
  type Suggestion,
  type SuggestionField,
  suggestionField,
} from "../../../src/components/suggestions/field";
import { suggestionInput } from "../../../src/components/suggestions/view";
import { html } from "../../../src/platform/markup";

export const title = "Fields that suggest";

const grades = ["Kindergarten", ...Array.from({ length: 12 }, (_, year) => `Grade ${year + 1}`)];
const published = ["Cells", "Cell membrane", "Cellular respiration", "Slope of a line"];
const own = ["My cells", "Cells & <i>tissues</i>"];

let redraw = () => {};
/**
 * Read at each call of `concepts`, so a switch counts from the next search on.
 */
let isOwn = false;

/**
 * Finds the typed text anywhere, in capitals or not, and nothing for an empty field. Among the
 * published concepts, "cell" finds three of the four.
 */
const among = (texts: string[]) => async (typed: string) =>
  texts
    .filter((text) => typed && text.toLowerCase().includes(typed.toLowerCase()))
    .map((text) => ({ title: text, label: text }));

/**
 * Each source is wrapped by itself, since the same typed text has different results in the two.
 */
const library = remembering(among(own));
const service = remembering(among(published));
/**
 * The last entry is there even when nothing was found. It has no `title`, by which `choose` tells
 * it from a concept.
 */
const concepts = async (typed: string): Promise<Suggestion[]> => [
  ...(await (isOwn ? library : service)(typed)),
  { label: isOwn ? "Search all concepts" : "Search in my library" },
];

/** What was chosen stands in chips, and the field is free for the next. */
function picker(source: (typed: string) => Promise<Suggestion[]>, pause: number) {
  let field: SuggestionField = emptyField;
  let chosen: string[] = [];
  const change = (part: Partial<SuggestionField>) => {
    field = { ...field, ...part };
    redraw();
  };
  const actions = suggestionField({
    field: () => field,
    change,
    source,
    pause,
    choose({ title }) {
      // Nothing is chosen here and the typed text stays, so that it can be looked up in the other
      // source.
      if (title === undefined) {
        isOwn = !isOwn;
        void actions.suggest();
        return;
      }
      // The set drops a title chosen a second time and keeps its first place. `chosen` is set
      // before `change`, whose redraw shows the chips and the emptied field together.
      chosen = [...new Set([...chosen, title])];
      change({ text: "" });
    },
  });
  const remove = (item: string) => {
    chosen = chosen.filter((other) => other !== item);
    redraw();
  };
  return (id: string, name: string) =>
    html`<div class="card">
      <div class="field">
        <label for=${id}>${name}</label>
        ${suggestionInput({ id }, field, actions)}
      </div>
      ${chips({ name: `Chosen: ${name}`, items: chosen, textOf: (text) => text, remove })}
    </div>`;
}

/**
 * Made once at load: made within `sample`, a picker would lose its text and choices at each
 * redraw.
 */
const conceptPicker = picker(concepts, 300);
const gradePicker = picker(among(grades), 0);

export function sample(draw: () => void) {
  redraw = draw;
  return html`<div class="pair">
    ${conceptPicker("sample-concept", "Concepts")} ${gradePicker("sample-grade", "Grades")}
  </div>`;
}
