import type { QuestionInstance } from "../../assessment/records";
import { getHint, getSolution } from "../../attempt/record";
import { typeset } from "../../platform/formulas/math";
import { loadLate } from "../../platform/late-code";
import { inert } from "../../platform/markup";
import { pictureAddress } from "../../platform/markup/service-actions";
import { question as kinds } from "../../questions/registry";

/** Fetches what a question needs that waits for Next: its kind's code, its pictures, what draws its formulas. */
export function warmUp({ questionTypeName, stem, responseObjects = [] }: QuestionInstance): void {
  // A failure is ignored: the code is asked for again when the question shows.
  kinds.load(questionTypeName).catch(() => {});
  const text = [stem, ...responseObjects].map(({ displayText }) => displayText).join("");
  const content = inert(text);
  for (const picture of content.querySelectorAll("img")) {
    const source = pictureAddress(picture.getAttribute("src") ?? "");
    if (source) new Image().src = source;
  }
  typeset(content).catch(() => {});
}

/** Loads the code for formulas if hints or solution need it: the network may be gone when the learner asks for them. */
export function warmUpHelp(): void {
  const texts = [...getHint().map(({ hint }) => hint), getSolution() || ""].join("");
  if (/@\$|data-tex/.test(texts)) loadLate(() => import("../../platform/formulas/formula")).catch(() => {});
}
