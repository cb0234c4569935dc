import { loadLate } from "../late-code";

/**
 * Formulas stand in the text of a page: "@$" TeX "@$" inside a line, "@$$" TeX "@$$" on a line of its own.
 * The code that draws them loads with the first formula.
 */
const FORMULA = /@\$\$([\s\S]+?)@\$\$|@\$([\s\S]+?)@\$/g;
const SKIPPED = "script, noscript, style, textarea, code, [data-tex-drawn]";

let engine: typeof import("./formula") | undefined;

const source = () => import("./formula");
const load = () => loadLate(source);

/** Asks again for code that was lost on its way: nothing else would draw a text that stands there already. */
async function loadAgain(pause = 1000): Promise<typeof import("./formula")> {
  await new Promise((over) => setTimeout(over, pause));
  return load().catch(() => loadAgain(2 * pause));
}

/** Draws every formula in the element. Once the engine is there, no frame shows the bare TeX. */
export async function typeset(element: Element): Promise<void> {
  const texts = textsWithFormulas(element);
  if (texts.length === 0) return;
  const split = () => texts.filter((text) => element.contains(text)).flatMap(splitFormulas);
  let formulas: Formula[] | undefined;
  engine ??= await load().catch(() => {
    // Loading it again may take long, and nobody should read the bare TeX meanwhile.
    formulas = split();
    for (const { place } of formulas) place.ariaBusy = "true";
    return loadAgain();
  });
  const { drawFormula } = engine;
  formulas ??= split();
  await Promise.all(
    formulas.map(({ place, tex, display }) => {
      place.ariaBusy = null;
      return drawFormula(place, tex, display);
    }),
  );
}

/** The fonts with the letters of nearly every formula. */
const FACES = ["1em KaTeX_Main", "italic 1em KaTeX_Math"];

/** Loads the code and fonts for formulas before the first formula is there. */
export async function expectFormulas(): Promise<void> {
  try {
    const letters = loadLate(() => import("./formula-letters")).then(() =>
      FACES.map((face) => document.fonts.load(face)),
    );
    engine ??= await load();
    await Promise.all(await letters);
  } catch {
    // The first formula tries again.
  }
}

/** The TeX of the drawn formula that the element is, holds or lies in; null when there is none. */
export function texOf(element: Element): string | null {
  const drawn = element.closest("[data-tex-drawn]") ?? element.querySelector("[data-tex-drawn]");
  return drawn?.getAttribute("data-tex-drawn") ?? null;
}

function textsWithFormulas(element: Element): Text[] {
  const walker = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (walker.nextNode()) {
    const text = walker.currentNode as Text;
    if (text.data.search(FORMULA) >= 0 && !text.parentElement?.closest(SKIPPED)) texts.push(text);
  }
  return texts;
}

interface Formula {
  place: HTMLElement;
  tex: string;
  display: boolean;
}

/** Puts an element in the place of each formula of the text. */
function splitFormulas(text: Text): Formula[] {
  const formulas: Formula[] = [];
  const pieces: (string | Node)[] = [];
  let end = 0;
  for (const match of text.data.matchAll(FORMULA)) {
    const tex = match[1] ?? match[2] ?? "";
    const place = document.createElement("span");
    place.setAttribute("data-tex-drawn", tex);
    place.dir = "ltr";
    formulas.push({ place, tex, display: match[1] !== undefined });
    pieces.push(text.data.slice(end, match.index), place);
    end = match.index + match[0].length;
  }
  text.replaceWith(...pieces, text.data.slice(end));
  for (const { place, display } of formulas) if (!display) keepStopBeside(place);
  return formulas;
}

/** Browsers may end a line after any formula: without this, the next one would begin with a question mark. */
function keepStopBeside(place: HTMLElement): void {
  const formula = place.closest(".x-zembra-mathEditor") ?? place;
  const next = formula.nextSibling;
  const stop = next instanceof Text && next.data.match(/^[.,;:?!)]+/)?.[0];
  // Arabic and Hebrew run from right to left: there the full stop stands at the formula's left.
  if (!stop || /[\u0590-\u08ff]/.test(formula.parentElement?.textContent ?? "")) return;
  next.deleteData(0, stop.length);
  const line = document.createElement("span");
  line.className = "formula-with-stop";
  formula.before(line);
  line.append(formula, stop);
}
