/** Whether every value is deeply equal to the first. */
export function compareObject(...values: unknown[]): boolean {
  return values.slice(1).every((value) => equal(values[0], value, [], []));
}

type Properties = Record<string, unknown>;
const WRITTEN_OUT = [Date, RegExp, String, Number];

/** The paths hold the objects above x and y: a structure that contains itself equals no copy of itself. */
function equal(x: unknown, y: unknown, leftPath: unknown[], rightPath: unknown[]): boolean {
  if (x === y || (Number.isNaN(x) && Number.isNaN(y))) return true;
  if (typeof x === "function" && typeof y === "function") return String(x) === String(y);
  if (WRITTEN_OUT.some((kind) => x instanceof kind && y instanceof kind)) return String(x) === String(y);
  if (!isObject(x) || !isObject(y)) return false;
  if (Object.prototype.isPrototypeOf.call(x, y) || Object.prototype.isPrototypeOf.call(y, x)) return false;
  if (x.constructor !== y.constructor) return false;
  if (leftPath.includes(x) || rightPath.includes(y)) return false;

  const alike = (name: string) =>
    Object.hasOwn(x, name) === Object.hasOwn(y, name) && typeof x[name] === typeof y[name];
  const left = [...leftPath, x];
  const right = [...rightPath, y];
  for (const name in y) if (!alike(name)) return false;
  for (const name in x) if (!alike(name) || !equal(x[name], y[name], left, right)) return false;
  return true;
}

function isObject(value: unknown): value is Properties {
  return typeof value === "object" && value !== null;
}
