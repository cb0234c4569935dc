import { emptyField, type SuggestionField, suggestionField } from "../../components/suggestions/field";
import { draw } from "../../platform/markup";
import { isShown } from "../../platform/windows/shown";
import { elementsOf } from "../../runtime/elements-of";
import { siteModule } from "../loader";
import { loadTypes } from "../resource-types/load";
import type { ResourceTypes } from "../resource-types/types";
import { type SearchHit, type SearchSuggestion, suggestionOf } from "./hits";
import { LIST, suggestionList } from "./view";

interface SearchOptions {
  /** The search box, or several of which one is visible at a time. */
  element?: unknown;
  onSelect?(selection: { searchString: string; autoComplete: boolean }): void;
  /** Names the types of resources to suggest, for the site's search alone. */
  artifactTypes?: string;
}

/** The site's own search. */
interface SiteSearch {
  initAutoComplete(
    term: string,
    loadingIcon: Element | null,
    types: string,
  ): Promise<{ response?: { hits?: SearchHit[] } }>;
}

/** Milliseconds after the last key. */
const PAUSE = 500;

/** Lets search boxes of the site suggest while somebody types. A second `init` only brings other options. */
export function searchView() {
  let types: ResourceTypes | null = null;
  void loadTypes().then((found) => {
    types = found;
  });
  let boxes: HTMLInputElement[] = [];
  /** The box that was typed into last. */
  let used: HTMLInputElement | null = null;
  let onSelect: NonNullable<SearchOptions["onSelect"]> = () => {};
  let artifactTypes = "";
  let field: SuggestionField<SearchSuggestion> = emptyField;
  const known = new Map<string, SearchHit[]>();
  const list = makeList();

  const currentBox = () => (isShown(used) ? used : boxes.find(isShown));

  function use(box: HTMLInputElement): void {
    if (box === used) return;
    used = box;
    field = { ...emptyField, text: box.value };
  }

  async function suggest(term: string): Promise<SearchSuggestion[]> {
    if (!term) return [];
    try {
      const asked = `${artifactTypes} ${term}`;
      const hits = known.get(asked) ?? (await ask(term));
      known.set(asked, hits);
      return hits.map((hit) => suggestionOf(hit, term));
    } catch {
      console.error("error in searching for hints.");
      return [];
    }
  }

  async function ask(term: string): Promise<SearchHit[]> {
    const { initAutoComplete } = await siteModule<SiteSearch>("common/services/zembra.search");
    const icon = currentBox()?.parentElement?.querySelector(":scope > .js-loading-icon") ?? null;
    const { hits } = (await initAutoComplete(term, icon, artifactTypes)).response ?? {};
    if (!hits) throw new Error("A reply without hits");
    return hits;
  }

  const { type, move, pick, close } = suggestionField<SearchSuggestion>({
    field: () => field,
    change(change) {
      field = { ...field, ...change };
      const box = currentBox();
      if (box && change.text !== undefined && box.value !== change.text) box.value = change.text;
      show();
    },
    source: suggest,
    pause: PAUSE,
    choose: ({ title }) => onSelect({ searchString: title, autoComplete: true }),
  });

  function show(): void {
    const box = currentBox();
    if (!box) return;
    const isOpen = field.suggestions.length > 0;
    box.setAttribute("aria-expanded", String(isOpen));
    if (field.marked < 0) box.removeAttribute("aria-activedescendant");
    else box.setAttribute("aria-activedescendant", `${LIST}-${field.marked}`);
    const mark = (marked: number) => {
      field = { ...field, marked };
      show();
    };
    draw(suggestionList(field, { types, choose: pick, mark }), list);
    list.hidden = !isOpen;
    if (isOpen) placeBelow(box, list);
  }

  function search(): void {
    const searchString = currentBox()?.value.trim() ?? "";
    close();
    onSelect({ searchString, autoComplete: false });
  }

  function onKey(event: KeyboardEvent): void {
    // While characters are being composed, as in Chinese, the keys belong to that.
    if (event.isComposing) return;
    const step = ({ ArrowDown: 1, ArrowUp: -1 } as const)[event.key];
    const isOpen = field.suggestions.length > 0;
    if (step && isOpen) move(step);
    else if (event.key === "Escape" && isOpen) close();
    else if (event.key === "Enter" && field.marked >= 0) pick(field.suggestions[field.marked]!);
    else if (event.key === "Enter") search();
    else return;
    event.preventDefault();
  }

  function prepare(box: HTMLInputElement): void {
    if (box.dataset.inited) return;
    box.dataset.inited = "true";
    box.autocomplete = "off";
    box.setAttribute("role", "combobox");
    box.setAttribute("aria-autocomplete", "list");
    box.setAttribute("aria-controls", LIST);
    box.setAttribute("aria-expanded", "false");
    // Several boxes may be in sight.
    for (const event of ["keydown", "input"]) box.addEventListener(event, () => use(box));
    box.addEventListener("input", () => type(box.value));
    box.addEventListener("keydown", onKey);
    box.addEventListener("blur", close);
    box.addEventListener("click", () => {
      field = { ...field, marked: -1 };
      show();
    });
  }

  return {
    init(options: SearchOptions): void {
      boxes = elementsOf(options.element).filter((element) => element instanceof HTMLInputElement);
      onSelect = typeof options.onSelect === "function" ? options.onSelect : () => {};
      artifactTypes = typeof options.artifactTypes === "string" ? options.artifactTypes : "";
      close();
      used = null;
      field = emptyField;
      const box = currentBox();
      if (box) box.value = "";
      for (const one of boxes) prepare(one);
      for (const button of document.querySelectorAll(".js-search-content"))
        button.addEventListener("click", search);
    },
  };
}

function makeList(): HTMLElement {
  const list = document.createElement("ul");
  list.id = LIST;
  list.hidden = true;
  list.setAttribute("role", "listbox");
  list.setAttribute("aria-label", "Suggestions");
  // Keeps the focus in the box: otherwise the list would close before the click.
  list.addEventListener("mousedown", (event) => event.preventDefault());
  return list;
}

/** Beside the box in the page, so that it moves along with a header that stays in sight. */
function placeBelow(box: HTMLInputElement, list: HTMLElement): void {
  if (box.nextElementSibling !== list) box.after(list);
  list.className = `zembra-ui site-search-list ${box.dataset.autocompleteclass ?? ""}`;
  list.style.left = `${box.offsetLeft}px`;
  list.style.top = `${box.offsetTop + box.offsetHeight + 4}px`;
  list.style.width = `${box.offsetWidth}px`;
}
