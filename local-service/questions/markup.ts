/** The HTML of an author's text, with its formulas in the form that the pages draw. */
export function markup(text: string): string {
  return text.replace(/\$([^$]+)\$/g, (_, tex: string) => formula(tex));
}

export function paragraph(text: string): string {
  return /^\s*<(p|ul|ol|table|div|figure)\b/.test(text) ? markup(text) : `<p>${markup(text)}</p>`;
}

export function formula(tex: string): string {
  const shown = tex.replaceAll("&", "&amp;").replaceAll("<", "&lt;").replaceAll(">", "&gt;");
  return (
    `<span class="x-zembra-mathEditor" contenteditable="false" data-edithtml="" data-mathmethod="inline"` +
    ` data-math-class="x-zembra-math" data-tex="${encodeURIComponent(tex)}">@$${shown}@$</span>`
  );
}
