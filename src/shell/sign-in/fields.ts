// Fields of a form, each followed by its message, and the lines that speak for a whole form.

export function field(id: string): HTMLInputElement {
  return document.getElementById(id) as HTMLInputElement;
}

/** What a message line tells: something went wrong, or all goes well. */
export type Tone = "problem" | "news";

/** Says something in one of the page's message lines; an empty text takes the line away. */
export function tell(line: string, text: string, tone: Tone = "problem"): void {
  const element = document.getElementById(line);
  if (!element) return;
  element.textContent = text;
  element.classList.toggle("hide", !text);
  element.classList.toggle("news", tone === "news");
}

/** Without a text the message is the one that the page brought for this field. */
export function markWrong(input: HTMLInputElement, text?: string): void {
  setWrong(input, true);
  const message = messageOf(input);
  message.dataset.own ??= message.textContent;
  message.textContent = text ?? message.dataset.own;
  message.classList.remove("hide");
}

export function clearWrong(input: HTMLInputElement): void {
  setWrong(input, false);
  messageOf(input).classList.add("hide");
}

export function setWrong(input: HTMLInputElement, isWrong: boolean): void {
  input.classList.toggle("error", isWrong);
  input.ariaInvalid = `${isWrong}`;
}

function messageOf(input: HTMLInputElement): HTMLElement {
  return input.nextElementSibling as HTMLElement;
}
