/** Answers are stored as they read, such as "a<b", unless they hold a formula. */
export const hasFormula = (answer: string): boolean => /<span[^>]*x-zembra-mathEditor/.test(answer);

/** A word to highlight also keeps its small letters, as in H₂O. */
export const isMarkup = (answer: string): boolean => hasFormula(answer) || /<su[bp][\s>]/.test(answer);
