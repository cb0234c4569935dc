/** What newer browsers tell of their history. */
interface Activation {
  navigationType: string;
  entry: { index: number };
  from: { index: number; url: string | null } | null;
}

/**
 * Goes one page further back if the visitor has just come back to this one from the next, and that one's address holds
 * the text. False where there may be no page to go to, and in browsers that don't tell where a visitor comes from.
 */
export function passBy(text: string): boolean {
  const { navigation } = globalThis as { navigation?: { activation?: Activation | null } };
  const { navigationType, entry, from } = navigation?.activation ?? {};
  const isStepBack = navigationType === "traverse" && from?.index === entry!.index + 1;
  if (!isStepBack || !from?.url?.includes(text)) return false;
  history.back();
  return entry!.index > 0;
}
