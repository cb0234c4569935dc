import { isOpen } from "../store";

// Other pages may call the question builder before the question is there. What is opened or begun then takes the place
// of all that the page had until now.

let early: (() => void)[] = [];

/** Lets a change last that comes too early: it is made once more as soon as the question is there. */
export const lasting =
  <Given extends unknown[], Result>(make: (...given: Given) => Result) =>
  (...given: Given): Result => {
    if (!isOpen()) early.push(() => make(...given));
    return make(...given);
  };

/** Puts off what would be stored at once. False when the question is there. */
export function putOff(store: () => void): boolean {
  if (isOpen()) return false;
  early.push(() => queueMicrotask(store));
  return true;
}

export function repeatEarlyChanges(): void {
  const changes = early;
  early = [];
  for (const make of changes) make();
}
