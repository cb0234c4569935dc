import { draw } from "../../platform/markup";
import { readCookie, writeCookie } from "../../platform/storage";
import { store } from "../../platform/store";
import { type Elements, elementsOf } from "../../runtime/elements-of";
import { show } from "../header/elements";
import { hideUntilStyled } from "../own-sheet";
import { platformSlides, practiceSlides } from "./slides";
import { type WalkthroughState, walkthrough } from "./view";

interface WalkthroughOptions {
  container: Elements;
  /** The context of the learning platform that opened the page. */
  context?: string;
  /** Runs when the teacher wants to begin. */
  success?(): void;
}

/** Days for which a browser remembers that it has shown the slides. */
const REMEMBERED = 182;

const beginning = { shown: 1, tracked: null, marker: null };

/** Shows teachers how practice works. */
export class AdaptiveWalkthrough {
  readonly #store = store<WalkthroughState>({ ...beginning, slides: [], isOnPlatform: false });
  #options?: WalkthroughOptions;
  #place?: HTMLElement;

  /** Starts the walkthrough. True if the slides show, which they do by themselves only once in a browser. */
  init(options: WalkthroughOptions): boolean {
    this.#options = options;
    document.body.classList.add("adaptiveWalkthrough");
    this.#place?.remove();
    const place = document.createElement("div");
    place.className = "adaptive-walkthrough";
    hideUntilStyled(place);
    this.#place = place;
    this.#container.append(place);

    const { update, state, start } = this.#store;
    const actions = {
      goTo: (slide: number) => update({ shown: slide, tracked: slide, marker: null }),
      explain: (marker: WalkthroughState["marker"]) =>
        update({ marker: state().marker === marker ? null : marker }),
      close: () => this.#close(),
      begin: () => {
        options.success?.();
        show(this.#container, false);
      },
    };
    const isOnPlatform = Boolean(options.context);
    const slides = isOnPlatform ? platformSlides : practiceSlides;
    start((now) => draw(walkthrough(now, actions), place), { ...beginning, slides, isOnPlatform });
    document.addEventListener("click", this.#closeMessage);

    show(this.#container);
    const isNew = !readCookie("walkthrough");
    if (isNew) writeCookie("walkthrough", "walkthrough", { days: REMEMBERED });
    showPart("walkthrough", isNew);
    return isNew;
  }

  get #container(): HTMLElement {
    return elementsOf(this.#options!.container)[0]!;
  }

  #close(): void {
    showPart("walkthrough", false);
    showPart("assignment-full-page", true);
    this.#store.update({ shown: 1, marker: null });
  }

  readonly #closeMessage = ({ target }: Event): void => {
    const isOnMarker = target instanceof Element && target.closest(".walkthrough-marker");
    if (!isOnMarker && this.#store.state().marker) this.#store.update({ marker: null });
  };
}

/** Shows or hides an element of the host page, by its id or class. */
function showPart(name: string, isShown: boolean): void {
  for (const element of document.querySelectorAll<HTMLElement>(`#${name}, .${name}`)) show(element, isShown);
}
