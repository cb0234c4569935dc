/*
 * Edits one formula as TeX, with a live preview and buttons that write common signs. Typing and
 * buttons both end in `write`, which keeps the text, draws it and shows either the new form or a
 * complaint. Drawing may have to wait for code that loads late, so answers can come out of order
 * and only the latest counts. Saving doesn't depend on the preview: TeX that can't be drawn is
 * stored too.
 */
import katex from "katex";
import { loadLate } from "../../../platform/late-code";
import "../../../platform/formulas/formula-letters";
import { latest } from "../../../platform/latest";
import { html } from "../../../platform/markup";
import type { Editor } from "../editor";
import { walk } from "../one-stop";
import { drawableTex } from "../stored/names";
import { newFormula } from "../stored/new-formula";
import { nodes } from "../stored/schema";
import { openForm } from "./form";

/** What the buttons write. Selected text goes between the first braces. */
const SIGNS: [sign: string, name: string, tex: string][] = [
  ["a/b", "a/b as a fraction", "\\frac{}{}"],
  ["√", "Root", "\\sqrt{}"],
  ["xⁿ", "Power", "^{}"],
  ["xₙ", "Index", "_{}"],
  ["×", "Times", "\\times "],
  ["÷", "Divided by", "\\div "],
  ["±", "Plus or minus", "\\pm "],
  ["≤", "At most", "\\le "],
  ["≥", "At least", "\\ge "],
  ["≠", "Not equal", "\\ne "],
  ["≈", "About equal", "\\approx "],
  ["π", "Pi", "\\pi "],
  ["θ", "Theta", "\\theta "],
  ["°", "Degrees", "^\\circ "],
  ["∠", "Angle", "\\angle "],
  ["∞", "Infinity", "\\infty "],
  ["( )", "Brackets that grow", "\\left({}\\right)"],
  ["Σ", "Sum", "\\sum_{}^{}"],
  ["abc", "abc as words", "\\text{}"],
];

/** Changes the formula before the caret or at this place, or sets a new one at the caret. */
export function editFormula(editor: Editor, at?: number): void {
  const { doc, selection } = editor.view.state;
  const { $from, from, to } = selection;
  // A caret right behind a formula means that formula. It takes up one position, so with the caret
  // at 8 it stands at 7.
  const beside = $from.nodeBefore?.type === nodes.formula && selection.empty ? from - 1 : undefined;
  const place = at ?? beside;
  const formula = place === undefined ? null : doc.nodeAt(place);
  // Without a formula to change, the selected words become the first TeX, and the new formula will
  // replace them.
  let tex: string = formula?.attrs.tex ?? doc.textBetween(from, to);
  let complaint = "";
  let drawn: Element | null = null;
  // Each call of `ask` starts a new turn and gives a test of whether that turn is still the
  // latest.
  const ask = latest();

  /** While a formula can't be read yet, its last form stays. */
  const write = async (text: string) => {
    tex = text;
    const isLatest = ask();
    try {
      const next = text.trim() ? await drawnFormula(text) : null;
      if (!isLatest()) return;
      [drawn, complaint] = [next, ""];
    } catch (error) {
      // A late failure of older text must not put its complaint under newer text that can be read.
      if (!isLatest()) return;
      complaint = inWords((error as Error).message);
    }
    redraw();
  };

  function save(): boolean {
    const { state } = editor.view;
    // These positions were taken when the dialog opened, so they hold only as long as the document
    // doesn't change behind it.
    const [start, end] = place === undefined ? [from, to] : [place, place + 1];
    // A changed formula keeps the attributes it was stored with; only a new one gets fresh ones.
    // If the field is blank and there was no formula, nothing is dispatched and selected words
    // stay.
    const node = tex.trim()
      ? nodes.formula!.create({ tex, kept: formula?.attrs.kept ?? newFormula() })
      : null;
    // A formula that was emptied is removed.
    if (node) editor.view.dispatch(state.tr.replaceWith(start, end, node).scrollIntoView());
    else if (formula) editor.view.dispatch(state.tr.delete(start, end));
    return true;
  }

  const { modal, redraw } = openForm(editor, {
    title: "Formula",
    size: "medium",
    fields: () => html`<div class="formula-preview">${drawn}</div>
        <div class="field">
          <label for="formulaTex">TeX</label>
          <textarea
            id="formulaTex"
            rows="3"
            spellcheck="false"
            autocapitalize="off"
            autocomplete="off"
            autofocus
            aria-describedby="formulaTex-message"
            .value=${tex}
            @input=${({ target }: Event) => write((target as HTMLTextAreaElement).value)}
          ></textarea>
          <p id="formulaTex-message" class="error-msg" role="status">${complaint}</p>
        </div>
        <div class="signs" role="toolbar" aria-label="Signs" @keydown=${walk}>
          ${SIGNS.map(
            ([sign, name, text], place) =>
              html`<button type="button" tabindex=${place ? -1 : 0} title=${name} @click=${() => write(typed(text))}>
                <span aria-hidden="true">${sign}</span>
              </button>`,
          )}
        </div>`,
    save,
  });

  // Draws the formula for the first time. This has to come after `openForm`: for blank text
  // `write` reaches `redraw` without waiting, and `redraw` must exist by then.
  write(tex);

  /** Inserts text at the caret of the TeX field, and puts the caret where one goes on typing. */
  const typed = (text: string): string => {
    const area = modal.querySelector("textarea")!;
    const { selectionStart, selectionEnd, value } = area;
    const chosen = value.slice(selectionStart, selectionEnd);
    const gap = text.indexOf("{}");
    // The replacement is a function because selected TeX may hold "$", which has a special meaning
    // in a replacement string. `setRangeText` fires no input event, so the button passes the
    // returned text to `write` itself.
    area.setRangeText(
      gap < 0 ? text : text.replace("{}", () => `{${chosen}}`),
      selectionStart,
      selectionEnd,
      "end",
    );
    // Puts the caret behind the selected text, inside the first braces. With "x+1" selected at 0,
    // "\\frac{}{}" has its gap at 5 and gives "\\frac{x+1}{}", with the caret at 0 + 5 + 1 + 3 =
    // 9, before the first closing brace.
    if (gap >= 0) area.selectionStart = area.selectionEnd = selectionStart + gap + 1 + chosen.length;
    area.focus();
    return area.value;
  };
}

/** The formula as learners will see it. Throws when the TeX is wrong. */
async function drawnFormula(tex: string): Promise<HTMLElement> {
  // Wrapping lets "&" and "\\\\" line up rows without an environment being typed. TeX that brings
  // an align environment of its own is left as it is.
  const source = drawableTex(tex.includes("\\begin{align") ? tex : `\\begin{aligned}${tex}\\end{aligned}`);
  const place = document.createElement("div");
  try {
    katex.render(source, place, { strict: "ignore", displayMode: true });
    return place;
  } catch (complaint) {
    // The second renderer is loaded only once KaTeX has failed. If it fails to draw as well,
    // KaTeX's error is thrown, since that is the form `inWords` can shorten.
    const { renderRareFormula } = await loadLate(() => import("../../../platform/formulas/rare-formula"));
    return renderRareFormula(source, true).catch(() => {
      throw complaint;
    });
  }
}

/**
 * Cuts the prefix and the place from KaTeX's message: "KaTeX parse error: Expected '}', got 'EOF'
 * at end of input: x" becomes "Expected '}', got the end". A closing "\\end{aligned}" is reworded
 * because the wrapper adds it and the author may never have typed it. Other messages pass through
 * with the same two replacements.
 */
function inWords(message: string): string {
  const [, text = message] =
    /^KaTeX parse error: (.*?)( at (position|end of input).*)?$/s.exec(message) ?? [];
  return text.replace("'EOF'", "the end").replace("\\end{aligned}", "the end");
}
