/** A timeout that can be started once, and then resolves with the given data. */
export class Timeout<Data = unknown> {
  readonly #delay: number;
  readonly #promise: Promise<Data | undefined>;
  #finish!: () => void;
  #reject!: () => void;
  #timer?: ReturnType<typeof setTimeout>;

  constructor(delay: number, data?: Data) {
    this.#delay = delay;
    this.#promise = new Promise((resolve, reject) => {
      this.#finish = () => resolve(data);
      this.#reject = reject;
    });
    // Cancelling rejects the promise, which must not count as an unhandled failure.
    this.#promise.catch(() => {});
  }

  start(): Promise<Data | undefined> {
    if (Number.isNaN(this.#delay)) throw "Timeout must be number.";
    this.#timer = setTimeout(this.#finish, this.#delay);
    return this.#promise;
  }

  cancel(): void {
    clearTimeout(this.#timer);
    this.#reject();
  }
}
