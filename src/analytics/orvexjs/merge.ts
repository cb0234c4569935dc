export type Fields = Record<string, unknown>;

/** True for a plain record, one of another window included; false for lists, dates, nodes and windows. */
export function isPlainObject(value: unknown): value is Fields {
  if (value === null || typeof value !== "object") return false;
  const maker = Object.getPrototypeOf(value);
  return maker === null || Object.getPrototypeOf(maker) === null;
}

/** Merges the sources' fields over the target's; with a first argument true, nested records and lists too. */
export function extend<Target extends object>(
  deep: true,
  target: Target,
  ...sources: unknown[]
): Target & Fields;
export function extend<Target extends object>(target: Target, ...sources: unknown[]): Target & Fields;
export function extend(...given: unknown[]): Fields {
  const deep = given[0] === true;
  const [first, ...sources] = deep ? given.slice(1) : given;
  const target = (first !== null && /object|function/.test(typeof first) ? first : {}) as Fields;
  for (const source of sources as Fields[]) {
    for (const name in source) {
      const value = source[name];
      // Markup and other pages' settings are merged too: they must not reach the prototype of every object.
      if (name === "__proto__" || value === target || value === undefined) continue;
      const held = target[name];
      if (deep && Array.isArray(value)) target[name] = extend(true, Array.isArray(held) ? held : [], value);
      else if (deep && isPlainObject(value))
        target[name] = extend(true, isPlainObject(held) ? held : {}, value);
      else target[name] = value;
    }
  }
  return target;
}

/** A deep copy in which every nested object, a list too, is a plain record of its own fields. */
export function cloneObject(record: object): Fields {
  try {
    return copy(record);
  } catch (error) {
    console.error(error);
    throw new Error("Circular Objects Not Supported");
  }
}

function copy(record: object): Fields {
  return Object.fromEntries(
    Object.entries(record)
      .filter(([name]) => name !== "__proto__")
      .map(([name, value]) => [name, value !== null && typeof value === "object" ? copy(value) : value]),
  );
}
