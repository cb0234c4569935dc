import { sampleTests } from "./samples.ts";
import { maker, type Test, type TestType } from "./test.ts";

/** The practices and quizzes of one running service. */
export class Tests {
  readonly #tests = [...sampleTests];
  /** The ids of quizzes by handles that they had before, since links with those are about. */
  readonly #renamed = new Map<string, string>();

  /** By its id, or by "practice/<handle>" or "quiz/<handle>/<login of its owner>". */
  find(idOrPerma: string): Test | undefined {
    const [type, handle, login] = idOrPerma.split("/").filter(Boolean);
    if (handle === undefined) return this.#tests.find((test) => test.id === type);
    const owner = login?.replace(/^user:/, "");
    const found = this.#tests.find(
      (test) =>
        (test.type === "quiz") === (type === "quiz") &&
        test.handle.toLowerCase() === handle.toLowerCase() &&
        (type !== "quiz" || test.owner === owner),
    );
    const renamed = type === "quiz" && this.#renamed.get(nameOf({ handle, owner }));
    return found ?? (renamed ? this.find(renamed) : undefined);
  }

  /** The maker's own test of one concept. */
  ofConcept(encodedID: string, type: TestType = "practice"): Test | undefined {
    return this.#tests.find(
      (test) => test.type === type && test.owner === maker && test.encodedIDs[0] === encodedID,
    );
  }

  /** All tests that have questions. */
  all(): Test[] {
    return this.#tests.filter(({ questions }) => questions.length > 0);
  }

  /** The practice that follows in the order of the subjects; after the last comes the first. */
  after(test: Test): Test | undefined {
    const practices = this.all().filter(({ type, owner }) => type === "practice" && owner === maker);
    const place = practices.findIndex(({ encodedIDs }) => encodedIDs[0] === test.encodedIDs[0]);
    const next = practices[(place + 1) % practices.length];
    return next === test ? undefined : next;
  }

  /** Stores a test, in place of an earlier one with the same id. */
  keep(test: Test): void {
    const place = this.#tests.findIndex(({ id }) => id === test.id);
    if (place < 0) this.#tests.push(test);
    else {
      this.#renamed.set(nameOf(this.#tests[place]!), test.id);
      this.#tests[place] = test;
    }
  }

  remove(test: Test): void {
    this.#tests.splice(this.#tests.indexOf(test), 1);
  }
}

const nameOf = ({ handle, owner = "" }: { handle: string; owner?: string }) =>
  `${handle.toLowerCase()}/${owner}`;
