import { sampleTests, type Test } from "./samples.ts";

/** The practices and quizzes of one running service. */
export class Tests {
  readonly #tests = [...sampleTests];

  /** By its id, or by "practice/<handle>" or "quiz/<handle>/<login of its owner>". */
  find(idOrPerma: string): Test | undefined {
    const [type, handle, login] = idOrPerma.split("/").filter(Boolean);
    if (handle === undefined) return this.#tests.find((test) => test.id === type);
    const owner = login?.replace(/^user:/, "");
    return this.#tests.find(
      (test) =>
        (test.type === type || (type === "practice" && test.type === "guided practice")) &&
        test.handle.toLowerCase() === handle.toLowerCase() &&
        (type === "practice" || test.owner === owner),
    );
  }

  /** The maker's practice of one concept. */
  practiceOf(encodedID: string): Test | undefined {
    return this.#tests.find(
      ({ type, owner, encodedIDs }) =>
        type === "practice" && owner === "zembraeditor" && encodedIDs.join() === encodedID,
    );
  }
}
