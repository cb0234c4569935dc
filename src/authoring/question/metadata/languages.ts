export interface Language {
  name: string;
  code: string;
}

export const fallbackLanguages: Language[] = [{ name: "English", code: "en" }];

/** How a language stands in its field: "Portuguese (Brazil)-pt-br". */
export const entryOf = ({ name, code }: Language): string => `${name}-${code}`;

/** The same by its code; a code that the service doesn't know stands for itself. */
export function languageText(code: string, languages: Language[]): string {
  const language = languages.find((one) => one.code === code);
  return language ? entryOf(language) : code;
}

/** The code of what was typed: an entry, a name or a code. Anything else means English. */
export function codeIn(text: string, languages: Language[]): string {
  const typed = text.trim().toLowerCase();
  const language = languages.find((one) =>
    [entryOf(one), one.name, one.code].some((known) => known.toLowerCase() === typed),
  );
  return language?.code ?? "en";
}
