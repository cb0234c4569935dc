/** For each sequence, whether it has been answered. They count from 1; index 0 is unused. */
export type Answered = (boolean | undefined)[];

export function noneAnswered(questionsCount: number): Answered {
  return [undefined, ...Array<boolean>(questionsCount).fill(false)];
}

/** The nearest sequence not yet answered, going round; the current one comes last. None when all are answered. */
export function nextOpen(answered: Answered, current: number, step: 1 | -1): number | undefined {
  const count = answered.length - 1;
  for (let distance = 1; distance <= count; distance++) {
    const sequence = ((((current - 1 + step * distance) % count) + count) % count) + 1;
    if (!answered[sequence]) return sequence;
  }
  return undefined;
}

export function isLastOpen(answered: Answered, current: number): boolean {
  return answered.every((done, sequence) => sequence === 0 || sequence === current || done);
}

/** The share of the sequences that have an answer, in percent, cut after its second decimal. */
export function answeredPercent(answered: Answered): number {
  const count = answered.length - 1;
  return count > 0 ? Math.floor((answered.filter(Boolean).length * 10_000) / count) / 100 : 0;
}
