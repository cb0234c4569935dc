const tests = new Set<() => boolean>();

/** Registers a test that answers whether a part of the page holds answers that the service has not got. */
export function onUnsentAnswers(test: () => boolean): void {
  tests.add(test);
}

/** Whether a reload would lose a learner's answers. */
export function holdsUnsentAnswers(): boolean {
  return [...tests].some((test) => test());
}
