import katex from "katex";
import "katex/dist/katex.min.css";
import "./formula.css";

/** Draws one formula into the element. What can't be read as TeX stands there as it was written. */
export async function drawFormula(place: HTMLElement, source: string, display: boolean): Promise<void> {
  const tex = colorOneGroup(source);
  try {
    katex.render(display ? tex : alignInLine(tex), place, {
      displayMode: display,
      strict: "ignore",
      maxSize: 50,
    });
  } catch {
    try {
      const { renderRareFormula } = await import("./rare-formula");
      place.replaceChildren(await renderRareFormula(tex, display));
    } catch (error) {
      console.warn("A formula can't be drawn:", source, error);
      place.textContent = source;
    }
  }
}

/** Authors write \color{red}{x} and mean that x alone is red. */
function colorOneGroup(tex: string): string {
  return tex.replace(/\\color\s*(\{[^{}]*\})\s*(?=\{)/g, "\\textcolor$1");
}

/** The align environments need a line of their own; their inner forms stand anywhere. */
function alignInLine(tex: string): string {
  return tex.replace(/\\(begin|end)\{align(at)?\*?\}/g, "\\$1{aligned$2}");
}
