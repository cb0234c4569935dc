/** The sign-in or sign-up on its way. */
let attempt = new AbortController();

/** The person went back: nothing of the attempt goes on, and its requests end. */
export function abandonAttempt(): void {
  attempt.abort();
  attempt = new AbortController();
}

/** A step of the attempt that waits for somebody's answer. Once the attempt is abandoned it does nothing. */
export function step<Answer extends unknown[]>(
  next: (...answer: Answer) => void,
): (...answer: Answer) => void {
  const { signal } = attempt;
  return (...answer) => {
    if (!signal.aborted) next(...answer);
  };
}

export function onAbandon(listener: () => void): void {
  attempt.signal.addEventListener("abort", listener, { once: true });
}
