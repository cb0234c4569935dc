import { onceParsed } from "../../platform/once-parsed";
import { isCalm } from "../../platform/view/calm";
import { hideUntilStyled } from "../own-sheet";

/** A button that leads back to the top of a long page. All instances share the page's one element. */
export class ScrollToTopWidget {
  readonly #element: HTMLElement;

  constructor(minScrollTop: number) {
    const known = document.querySelector<HTMLElement>(".scroll-to-top-widget");
    this.#element = known ?? make();
    if (known) return;
    this.setMinScrollTop(minScrollTop);
    hideUntilStyled(this.#element);
    onceParsed(() => document.body.append(this.#element));
    const follow = () => this.#element.classList.toggle("is-away", scrollY <= this.getMinScrollTop());
    window.addEventListener("scroll", follow, { passive: true });
    follow();
  }

  /** How many pixels of the page a visitor leaves behind before the control appears. */
  setMinScrollTop(pixels: number): void {
    this.#element.dataset.minScrollTop = String(typeof pixels === "number" && pixels >= 0 ? pixels : 0);
  }

  getMinScrollTop(): number {
    return Number(this.#element.dataset.minScrollTop);
  }
}

function make(): HTMLElement {
  const element = document.createElement("button");
  element.type = "button";
  element.className = "scroll-to-top-widget";
  element.innerHTML = `<span class="icon-wrapper"><i class="icon-arrow3-up" aria-hidden="true"></i></span>
    <span class="goto-top">TOP</span>`;
  element.addEventListener("click", (event) => {
    event.preventDefault();
    event.stopPropagation();
    window.scrollTo({ top: 0, behavior: isCalm() ? "auto" : "smooth" });
  });
  return element;
}
