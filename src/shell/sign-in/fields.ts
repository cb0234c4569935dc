// The fields of the page's forms, and the lines that speak for a whole form.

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
