const BETWEEN = "-::-";

/** A concept's handle in a collection: "algebra-::-lines". */
export const conceptHandle = (collection = "", concept = ""): string => `${collection}${BETWEEN}${concept}`;

export function readConceptHandle(handle: string): { collection: string; concept?: string } {
  const [collection = "", concept] = handle.split(BETWEEN);
  return { collection, concept };
}
