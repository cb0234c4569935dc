/** Values that pages store for their learner, each under a name. */
export class AppData {
  readonly #kept = new Map<string, unknown>();

  get(learner: string, name: string): unknown {
    return this.#kept.get(JSON.stringify([learner, name]));
  }

  set(learner: string, name: string, value: unknown): void {
    this.#kept.set(JSON.stringify([learner, name]), value);
  }
}
