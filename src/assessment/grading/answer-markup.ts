/** Answers are stored as plain text, such as "a<b", unless they hold a formula: then they are HTML. */
export const hasFormula = (answer: string): boolean => /<span[^>]*x-zembra-mathEditor/.test(answer);

/** Words to highlight are HTML also when they hold a picture, or raised or lowered letters, as in H₂O. */
export const isMarkup = (answer: string): boolean => hasFormula(answer) || /<(su[bp]|img)[\s>]/.test(answer);
