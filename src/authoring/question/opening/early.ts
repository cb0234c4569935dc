import { isOpen } from "../store";

let early: (() => void)[] = [];

/**
 * For changes that other pages may make before the question is there. What is opened or begun then would replace them,
 * so they are made once more with it.
 */
export const lasting =
  <Given extends unknown[], Result>(make: (...given: Given) => Result) =>
  (...given: Given): Result => {
    if (!isOpen()) early.push(() => make(...given));
    return make(...given);
  };

export function repeatEarlyChanges(): void {
  const changes = early;
  early = [];
  for (const make of changes) make();
}
