import { html, live, nothing, ref } from "../platform/markup";
import "./field.css";

interface Field {
  id: string;
  label: unknown;
  /** What is typed is the screen's state; a form that is read from the page only begins with it. */
  value: string;
  onInput?(text: string): void;
  onLeave?(): void;
  /** What is wrong with it, once the screen wants to say so. `true` only marks it, where that is said elsewhere. */
  complaint?: string | boolean | null;
  /** What to know before typing. */
  hint?: unknown;
  type?: "text" | "email" | "password" | "number" | "url" | "tel" | "date";
  /** Room for so many lines, in place of one. */
  rows?: number;
  /** More of the input, as `{ autocomplete: "email", maxlength: 63, disabled: isSending }`. */
  attributes?: Attributes;
}

type Attributes = Record<string, string | number | boolean | undefined>;

/** A label, what is typed, and below it what is wrong. */
export function field({
  id,
  label,
  value,
  onInput,
  onLeave,
  complaint,
  hint,
  type,
  rows,
  attributes,
}: Field) {
  const read = ({ target }: Event) => onInput?.((target as HTMLInputElement).value);
  const message = typeof complaint === "string" ? complaint : "";
  const others = ref(
    (input) =>
      input &&
      setAttributes(input, {
        ...attributes,
        class: [attributes?.class, complaint && "error"].filter(Boolean).join(" "),
        "aria-invalid": `${Boolean(complaint)}`,
        "aria-describedby": `${hint ? `${id}-hint ` : ""}${id}-message`,
      }),
  );
  return html`<div class="field">
    <label for=${id}>${label}</label>
    ${
      rows
        ? html`<textarea id=${id} rows=${rows} .value=${live(value)} @input=${read} @blur=${onLeave} ${others}></textarea>`
        : html`<input id=${id} type=${type ?? "text"} .value=${live(value)} @input=${read} @blur=${onLeave} ${others} />`
    }
    ${hint ? html`<p id="${id}-hint" class="field-hint">${hint}</p>` : nothing}
    <p id="${id}-message" class="error-msg" role="status" ?hidden=${!message}>${message}</p>
  </div>`;
}

/** What is false or undefined isn't there. */
function setAttributes(element: Element, attributes: Attributes): void {
  for (const [name, value] of Object.entries(attributes)) {
    if (value === false || value === undefined) element.removeAttribute(name);
    else element.setAttribute(name, value === true ? "" : String(value));
  }
}
