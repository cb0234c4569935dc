/** The record without the fields that hold null, at any depth: some replies write so what others leave out. */
export function withoutNulls<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.map(withoutNulls) as Value;
  if (typeof value !== "object" || value === null) return value;
  const known = Object.entries(value).filter(([, part]) => part !== null);
  return Object.fromEntries(known.map(([name, part]) => [name, withoutNulls(part)])) as Value;
}
