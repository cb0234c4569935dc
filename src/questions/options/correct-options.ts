import { decodeEscapes } from "../../platform/address";
import { inert } from "../../platform/markup";

/**
 * Tells which options are among the correct answers. Both are HTML, and the service writes a formula or a picture
 * differently here and there: formulas are compared by their TeX, pictures by their file names.
 */
export function correctOptions(answers: string[]): (text: string) => boolean {
  const parsed = answers.map((text) => ({ text, html: inert(text) }));
  return (text) => {
    const html = inert(text);
    const tex = texOf(html);
    if (tex !== null) return parsed.some((answer) => (texOf(answer.html) ?? altOf(answer.html)) === tex);
    const file = fileOf(html);
    if (file !== null) return parsed.some((answer) => fileOf(answer.html) === file);
    return answers.includes(text);
  };
}

const MATH = "span.x-zembra-mathEditor, span.x-zembra-mathjax";

function texOf(html: Element): string | null {
  const math = html.querySelector(MATH);
  if (!math) return null;
  const written = math.getAttribute("data-tex");
  const tex = written ? decodeEscapes(written) : (math.textContent ?? "").replaceAll(/@\${1,2}/g, "");
  // A formula on its own line, which the typesetter wants wrapped, is the same formula.
  return tex.replaceAll(/\\(begin|end)\{align\*?\}/g, "").trim();
}

const altOf = (html: Element) => html.querySelector("img")?.getAttribute("alt") ?? null;

const fileOf = (html: Element) => html.querySelector("img")?.getAttribute("src")?.split("/").at(-1) ?? null;
