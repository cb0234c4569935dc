/** Waits, for two seconds unless told otherwise, until a condition holds. Times are milliseconds. */
export function poll(
  condition: () => boolean,
  callback: () => void,
  errback: (error: Error) => void,
  timeout?: number,
  interval?: number,
): void {
  const deadline = Date.now() + (timeout || 2000);
  const check = (): void => {
    if (condition()) callback();
    else if (Date.now() < deadline) setTimeout(check, interval || 100);
    else errback(new Error(`timed out for ${condition}`));
  };
  check();
}
