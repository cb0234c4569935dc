import { type Call, tell } from "../../assessment/requests";
import { arrangeDialogs } from "../../components/dialog";
import {
  type OwnConcept,
  type PublishedConcepts,
  searchOwnConcepts,
  searchPublishedConcepts,
} from "../../content/collections";
import { type ListedStandards, STANDARDS_PER_PAGE } from "../../content/standards";
import { draw } from "../../platform/markup";
import { store } from "../../platform/store";
import { type Elements, elementsOf } from "../../runtime/elements-of";
import { firstPickers, type PickedConcept, type PickersState, pickers } from ".";
import { gradeName } from "./grades";
import { browseStandard, getStandardInfo, type StandardsCall } from "./standard-selector/requests";
import { choicesOf } from "./standards/choices";

/** Callers know what is picked by `id`, and not by `encodedID`. */
interface Item extends Omit<PickedConcept, "encodedID"> {
  id: string;
}

interface Settings {
  /** Also holds what is picked, as JSON: the ids in `data-value`, and for concepts their places. */
  input: Elements;
  type: "concept" | "grade" | "standard";
  options?: { admin?: boolean; eid?: string };
  callback?(): void;
  init_callback?(): void;
  /** False to replace the input by a single concept, or by a field for one. */
  designDefault?: boolean;
  /** The element in which the input is replaced. */
  parentContainer?: Elements;
  blurCallback?(this: HTMLElement | null): void;
}

interface Picked {
  pickers: PickersState;
  items: readonly Item[];
}

/** A picker for a page that knows it by its input alone. */
class Picker {
  readonly #created = Date.now();
  #standards?: ReturnType<typeof open>;

  /** What a picker of standards shows beside its field. */
  readonly render = {
    tooltip: (found: ListedStandards): void => this.#standards?.suggest(found),
    browseModal: (): void => this.#standards?.browse(),
  };

  getObjId = (): number => this.#created;

  init(settings: Partial<Settings> = {}): false | undefined {
    const { type } = settings;
    const [input] = elementsOf(settings.input) as HTMLInputElement[];
    if (!input || !type) return false;
    const opened = open(input, { ...settings, type });
    if (type === "standard") this.#standards = opened;
    return undefined;
  }
}

function open(input: HTMLInputElement, settings: Omit<Settings, "input">) {
  const { type, options = {}, designDefault = true, ...calls } = settings;
  const [parentContainer] = elementsOf(settings.parentContainer);
  const place = document.createElement("div");
  place.id = `${input.id}_autocompleteContainer`;
  place.className = "itemContainer";
  if (designDefault || !parentContainer) input.after(place);
  else parentContainer.append(place);
  input.hidden = true;

  const preset = { pickers: firstPickers, items: JSON.parse(input.dataset.value || "[]") as Item[] };
  const { state, update, start } = store<Picked>(preset);
  const pick = pickers({
    state: () => state().pickers,
    change: (part) => update({ pickers: { ...state().pickers, ...part } }),
  });
  const isAdmin = options.admin ?? false;
  const take = (items: readonly Item[]) => {
    update({ items });
    keep(input, items);
    calls.callback?.();
  };
  const takeIds = (ids: string[]) => take(ids.map((id) => ({ id })));
  const field = { id: `${input.id}_autocomplete`, label: input.placeholder, placeholder: input.placeholder };
  const ids = () => state().items.map(({ id }) => id);

  const view = () => {
    if (type === "grade") return pick.grades({ ...field, grades: ids(), change: takeIds });
    if (type === "standard") return pick.standards({ ...field, standards: ids(), change: takeIds });
    if (!designDefault)
      return pick.concept({
        ...field,
        encodedID: ids()[0] ?? "",
        change: (id) => takeIds(id ? [id] : []),
        onLeave: () => calls.blurCallback?.call(parentContainer ?? null),
      });
    const concepts = state().items.map(({ id, ...concept }) => ({ ...concept, encodedID: id }));
    return pick.concepts({
      ...field,
      concepts,
      isAdmin,
      own: options.eid,
      change: (picked) => take(picked.map(({ encodedID, ...concept }) => ({ ...concept, id: encodedID }))),
    });
  };
  const titles = Object.fromEntries(preset.items.map(({ id, title = gradeName(id) }) => [id, title]));
  start(
    () => {
      draw(view(), place);
      arrangeDialogs(place);
    },
    { ...preset, pickers: { ...firstPickers, titles } },
  );
  if (!designDefault && options.eid) {
    update({ items: [{ id: options.eid }] });
    void pick.nameConcepts([options.eid]);
  }
  keep(input, state().items);
  calls.init_callback?.();

  return {
    browse: () => pick.browse(field.id),
    suggest(found: ListedStandards): void {
      const suggestions = choicesOf(found);
      const { pickers } = state();
      if (suggestions.length > 0)
        update({ pickers: { ...pickers, open: field.id, field: { ...pickers.field, suggestions } } });
    },
  };
}

function keep(input: HTMLInputElement, items: readonly Item[]): void {
  const handles = items.flatMap(({ collectionHandle }) => collectionHandle || []);
  input.dataset.value = JSON.stringify(items.map(({ id }) => id));
  input.dataset.cHandles = JSON.stringify(handles);
  input.dataset.collectionInfo = JSON.stringify(items.map(({ title, branchName, ...info }) => info));
}

/** For requests whose failure nobody needs to hear about. */
const silent = { lost() {} };

type Found = PublishedConcepts & { result?: OwnConcept[] };

interface ConceptsCall extends Call<Found> {
  title: string;
  /** Whether to search the member's own concepts. */
  searchPseudoDomains?: boolean;
  /** These two are for the member's own alone. */
  pageSize?: number;
  pageNum?: number;
}

/** The requests behind the pickers. */
const services = {
  searchConcepts: ({ title, ...call }: ConceptsCall) =>
    void tell<Found>(searchPublishedConcepts(title), call, silent),
  searchPrivateConcepts: ({ title, pageSize, pageNum, ...call }: ConceptsCall) =>
    void tell<Found>(searchOwnConcepts(title, { pageSize, pageNum }), call, silent),
  browseStandard: (call: StandardsCall) => browseStandard({ pageSize: STANDARDS_PER_PAGE, ...call }),
  getStandardInfo,
};

const controllers = {
  ...services,
  browseStandard: (call: StandardsCall) => browseStandard({ ...call, pageSize: STANDARDS_PER_PAGE }),
  searchConcepts: (call: ConceptsCall) =>
    call.searchPseudoDomains ? services.searchPrivateConcepts(call) : services.searchConcepts(call),
};

const published = { views: Picker, controllers, services };

export function publishPickers(): void {
  globalThis.autocompleter = published;
}

declare global {
  var autocompleter: typeof published | undefined;
}
