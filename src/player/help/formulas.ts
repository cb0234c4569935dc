import { ref } from "../../platform/markup";
import { typeset } from "../../platform/math";

/** For an element whose text holds formulas: they are drawn as soon as the text stands there. */
export const drawnFormulas = () => ref(draw);

function draw(element?: Element): void {
  // Without its formulas the text can still be read.
  if (element) queueMicrotask(() => typeset(element).catch(() => {}));
}
