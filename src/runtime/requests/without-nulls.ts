/**
 * The record without its fields that hold null, at any depth. Our own requests lose them on their way in, but not those
 * that pages of the site make: what such a page hands over still has them.
 */
export function withoutNulls<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.map(withoutNulls) as Value;
  if (typeof value !== "object" || value === null) return value;
  const known = Object.entries(value).filter(([, part]) => part !== null);
  return Object.fromEntries(known.map(([name, part]) => [name, withoutNulls(part)])) as Value;
}
