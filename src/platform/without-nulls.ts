/**
 * The record without its fields that hold null, at any depth. What a service doesn't know, it may leave out or write as
 * null: our code knows only the first. In a list null stays, since its place counts.
 *
 * Replies lose these fields where they are read. What a page of the site has asked for by itself still has them when it
 * hands that over.
 */
export function withoutNulls<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.map(withoutNulls) as Value;
  if (typeof value !== "object" || value === null) return value;
  const known = Object.entries(value).filter(([, part]) => part !== null);
  return Object.fromEntries(known.map(([name, part]) => [name, withoutNulls(part)])) as Value;
}
