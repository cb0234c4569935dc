import type { EditorSettings } from "./settings";
import { hasContent } from "./stored/stored-text";
import { show } from "./written-text";

/**
 * Stands in the place of an editor until that has loaded, as large as the editor will be. An empty one takes what is
 * typed already; a text with looks of its own can only be read.
 */
export class EarlyField {
  private readonly element = document.createElement("div");
  private told: string;
  private readonly isEmpty: boolean;

  constructor(
    place: HTMLElement,
    private settings: EditorSettings,
  ) {
    const { id, elementId = id, label, size = "low", html, variables = [] } = settings;
    this.told = html;
    this.isEmpty = !hasContent(html);
    this.element.id = elementId;
    this.element.className = `rich-text early ${size}`;
    this.set({ role: "textbox", "aria-label": label, "aria-multiline": String(size !== "line") });
    if (this.isEmpty) {
      this.set({ contenteditable: "plaintext-only" });
      this.element.addEventListener("input", this.read);
      this.showPlaceholder();
    } else {
      this.set({ "aria-readonly": "true" });
      const names = variables.map(({ name }) => name);
      show(this.element, html, names);
    }
    place.append(this.element);
  }

  get id(): string {
    return this.settings.id;
  }

  get hasFocus(): boolean {
    return this.element === document.activeElement;
  }

  /** The space behind the last word, if the next word is still to come. Stored texts have none there. */
  get lastSpace(): string {
    return this.isEmpty && /[^\S\n]$/.test(this.element.textContent!) ? " " : "";
  }

  /** False when the page says something else than what stands here. */
  follow(settings: EditorSettings): boolean {
    this.settings = settings;
    this.element.removeAttribute("aria-invalid");
    if (settings.complaintId) this.set({ "aria-invalid": "true", "aria-describedby": settings.complaintId });
    return settings.html === this.told;
  }

  close(): void {
    this.element.removeEventListener("input", this.read);
    this.element.remove();
  }

  private set(attributes: Record<string, string>): void {
    for (const [name, value] of Object.entries(attributes)) this.element.setAttribute(name, value);
  }

  private readonly read = (): void => {
    const { size, onInput } = this.settings;
    this.showPlaceholder();
    // biome-ignore lint/performance/useDomNodeTextContent: some browsers begin a line with an element
    const lines = this.element.innerText.replace(/\n$/, "").split("\n").map(escaped);
    const isWritten = lines.some((line) => line.trim());
    this.told = isWritten
      ? size === "line"
        ? lines.join(" ")
        : lines.map((line) => `<p>${line}</p>`).join("")
      : "";
    onInput?.(this.told);
  };

  private showPlaceholder(): void {
    const { placeholder = "" } = this.settings;
    const isShown = placeholder && !this.element.textContent;
    if (isShown) this.element.dataset.placeholder = placeholder;
    else delete this.element.dataset.placeholder;
  }
}

function escaped(text: string): string {
  const element = document.createElement("p");
  element.textContent = text;
  return element.innerHTML;
}
