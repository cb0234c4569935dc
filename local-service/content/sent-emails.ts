/** How many somebody may send before the service wants a pause. */
const QUOTA = 20;

/** Counts what visitors send: nothing leaves this machine. */
export class SentEmails {
  readonly #counts = new Map<string, number>();

  /** False once the sender has used up their quota. */
  send(sender: string, receivers: number): boolean {
    const count = (this.#counts.get(sender) ?? 0) + receivers;
    if (count > QUOTA) return false;
    this.#counts.set(sender, count);
    return true;
  }

  reset(): void {
    this.#counts.clear();
  }
}
