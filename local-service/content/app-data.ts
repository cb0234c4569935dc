/** What pages leave with the service for their learner, under names of their own. */
export class AppData {
  readonly #kept = new Map<string, unknown>();

  get(learner: string, name: string): unknown {
    return this.#kept.get(JSON.stringify([learner, name]));
  }

  set(learner: string, name: string, value: unknown): void {
    this.#kept.set(JSON.stringify([learner, name]), value);
  }
}
