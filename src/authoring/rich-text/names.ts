/** Classes by which others know the parts of a stored text. */
export const FORMULA_CLASS = "x-zembra-mathEditor";
export const VARIABLE_CLASS = "variable-highlight";

/** Some know an answer's place in a stem by the one, some by the other: it carries both. */
export const ANSWER_CLASSES = ["answer-selection", "richtext-selection"];
export const ANSWER_CLASS = ANSWER_CLASSES.join(" ");

/** Lines of a formula can be aligned at their "&". */
export const alignedTex = (tex: string): string =>
  tex.includes("\\begin{align") ? tex : `\\begin{align*}${tex}\\end{align*}`;
