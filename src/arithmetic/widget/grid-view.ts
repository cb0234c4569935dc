/*
 * Turns a sheet and its sizes into the markup of a table, with no state of its own. Rows are built
 * from the sheet's boxes, and a square carries its digits, carries, tip and line drawings. Taps go
 * back through the callback as row and column. Other modules find squares by what is set here: the
 * box key as id, the focus classes and the tab index.
 */
import { classMap, html, nothing, svg } from "../../platform/markup";
import { takesMainDigit } from "../sheet/focus";
import { type Box, focusedBox, key, type Sheet } from "../sheet/sheet";
import { spokenSquare } from "../sheet/spoken-square";
import type { Sizes } from "./state";

type Tap = (row: number, col: number) => void;

/** The squared paper. */
export function grid(sheet: Sheet, sizes: Sizes, tap: Tap, label: string) {
  // Boxes are looked up by "row,col", so the sheet must hold one for all positions within gridRows
  // and gridCols. A gap would make `square` fail when it takes the box apart.
  const rows = Array.from({ length: sheet.gridRows }, (_, row) =>
    Array.from({ length: sheet.gridCols }, (_, col) => sheet.box[`${row},${col}`]!),
  );
  return html`<table id="box" class="squares" role="grid" aria-label=${label}>
    <tbody>
      ${rows.map(
        (boxes, row) =>
          html`<tr class=${rowClasses(sheet, row)}>
            ${boxes.map((box) => square(sheet, box, sizes, tap))}
          </tr>`,
      )}
    </tbody>
  </table>`;
}

/** On a phone a long division scrolls under its first two rows. */
function rowClasses({ phone, gridRows, problem }: Sheet, row: number) {
  // Row 0 is the margin, so the first two rows of the problem are 1 and 2.
  const isPinned = phone && problem.operation === "divide" && (row === 1 || row === 2);
  return classMap({ margin: row === 0 || row === gridRows - 1, pinned: isPinned });
}

function square(sheet: Sheet, box: Box, sizes: Sizes, tap: Tap) {
  const { row, col } = box;
  const id = key(box);
  // Compares by identity: a copied box would not count as current, and off the phone `keepFocus`
  // would find no square with tabindex 0.
  const isCurrent = box === focusedBox(sheet);
  // Wherever the learner can go; all others are read as they are written.
  const isNamed = isCurrent || box.active;
  // Signed distance in columns: from column 4 to column 2 gives -2. Zero is a real arrow straight
  // up, hence null for none.
  const arrow = sheet.arrow && key(sheet.arrow.from) === id ? sheet.arrow.to.col - col : null;
  return html`<td
    class=${classMap({ margin: col === 0 || col === sheet.gridCols - 1, middle: col === sheet.gridCols >> 1 })}
    tabindex=${sheet.phone ? nothing : isCurrent ? 0 : -1}
    aria-selected=${box.focused}
    aria-invalid=${box.wrong}
    aria-disabled=${!box.active && !(isCurrent && sheet.getNextFocus)}
    @click=${() => tap(row, col)}
  >
    ${isNamed ? html`<span class="unseen">${spokenSquare(sheet, box)}</span>` : nothing}
    <div id=${id} class=${boxClasses(box)} aria-hidden=${isNamed || nothing}>
      <span class="carry1">${box.carry1}</span><span class="carry2">${box.carry2}</span
      ><span class="carry3">${box.carry3}</span><span class="decimal">${box.decimal ? "." : ""}</span
      ><span class="main ${box.crossed ? "crossed" : ""}">${box.mainval}</span>
      <svg id="${id}g" class="graphic" width=${sizes.boxWidth} height=${sizes.boxHeight} aria-hidden="true">
        ${box.bracket ? bracket(box.bracket, sizes) : nothing} ${box.downArrow ? downArrow(sizes) : nothing}
        ${arrow === null ? nothing : factorArrow(arrow, sizes)}
      </svg>
      ${
        sheet.tip?.cell === id
          ? html`<div id="tip" class=${sheet.tip.above ? "above" : "below"}>
              <span id="tiptext">${sheet.tip.text}</span><span id="tiptriangle"></span>
            </div>`
          : nothing
      }
    </div>
  </td>`;
}

function boxClasses(box: Box) {
  // A focused box gets one of the two focus classes, and `showNext` scrolls to either.
  const { basecolor, active, focused, wrong, underline, overline } = box;
  return classMap({
    square: true,
    [basecolor]: true,
    active,
    focused: focused && takesMainDigit(box),
    "focused-carry": focused && !takesMainDigit(box),
    wrong,
    underline,
    overline,
  });
}

/** The division's bracket: from the end of the dividend to its front, and down between it and the divisor. */
function bracket(digits: number, { boxWidth: w, boxHeight: h }: Sizes) {
  // Measures from this square's left edge, negative to the left. With 3 digits and w = 40, the
  // line starts at 40, the square's right edge, and runs to -92, which is 0.3 of a square before
  // the first digit.
  const x = (columns: number) => (columns - digits) * w;
  return svg`<path class="bracket" d="M${x(digits + 1)} 0H${x(0.7)}C${x(1)} ${0.25 * h} ${x(1)} ${0.75 * h} ${x(0.7)} ${h}"/>`;
}

function downArrow({ boxWidth: w, boxHeight: h }: Sizes) {
  return svg`<path class="down" d="M${w / 2} ${0.1 * h}V${0.9 * h}M${0.45 * w} ${0.85 * h}L${w / 2} ${0.9 * h}L${0.55 * w} ${0.85 * h}"/>`;
}

/** An arrow up to the multiplicand's digit, which is so many columns away. */
function factorArrow(columns: number, { boxWidth: w, boxHeight: h }: Sizes) {
  // The middle of the target column: -2 columns at w = 40 gives -60, while the arrow starts at 20.
  const to = (columns + 0.5) * w;
  return svg`<path class="factor" d="M${w / 2} ${0.4 * h}V${0.2 * h}H${to}V0M${to - 4} 5L${to} 0L${to + 4} 5"/>`;
}
