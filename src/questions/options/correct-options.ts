import { inert } from "../../platform/markup";
import { formulaOf, readingOf } from "../reading";

/**
 * Tells which options are among the correct answers. Both are HTML, and the service writes a formula or a picture
 * differently here and there: a picture counts by its file's name, and in the place of a formula by its description.
 */
export function correctOptions(answers: string[]): (text: string) => boolean {
  const readings = new Set(answers.flatMap((text) => [byFiles(text), byDescriptions(text)]));
  return (text) => answers.includes(text) || readings.has(byFiles(text));
}

function byFiles(text: string): string {
  const html = inert(text);
  for (const picture of html.querySelectorAll("img"))
    picture.setAttribute("src", picture.getAttribute("src")?.split("/").at(-1) ?? "");
  return readingOf(html);
}

function byDescriptions(text: string): string {
  const html = inert(text);
  for (const picture of html.querySelectorAll("img")) picture.replaceWith(formulaOf(picture.alt));
  return readingOf(html);
}
