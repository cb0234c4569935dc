/** Classes by which others know the parts of a stored text. */
export const FORMULA_CLASS = "x-zembra-mathEditor";
export const VARIABLE_CLASS = "variable-highlight";

/** Some know an answer's place in a stem by the one, some by the other: it carries both. */
const ANSWER_CLASSES = ["answer-selection", "richtext-selection"];
export const ANSWER_CLASS = ANSWER_CLASSES.join(" ");

/** The selector of these places in a stem. */
export const ANSWER_PLACES = ANSWER_CLASSES.map((name) => `span.${name}`).join();

/** The number that the place has carried since it was made. */
export const answerNumber = (place: Element): number => Number(place.id.split("_")[1]) || 0;

/** Lines of a formula can be aligned at their "&". */
export const alignedTex = (tex: string): string =>
  tex.includes("\\begin{align") ? tex : `\\begin{align*}${tex}\\end{align*}`;

/** A variable's name is no TeX: it is drawn as a chip. */
export const drawableTex = (tex: string): string =>
  tex.replace(/\$([a-z][a-z\d]*)\$/gi, "\\colorbox{#d9eef7}{\\textsf{$1}}");

/** The scope in which the chips of variables meet the texts that take them. */
export const VARIABLES = "variables";
