import { ae } from "../runtime/ae";
import { practiceLib } from "./grading/practice-lib";
import { member } from "./member";
import { test } from "./test";

/** Puts the names on the page that others rely on. */
export function publishAssessment(): void {
  ae.services.member = member;
  ae.services.test = test;
  member.init();
  test.init();

  globalThis.practiceLib = practiceLib;
  // Not enumerable, so that no loop over a text's fields meets it.
  Object.defineProperty(String.prototype, "myReplace", {
    value: replaceLiterally,
    configurable: true,
    writable: true,
  });
}

/** Neither text has characters of special meaning. */
function replaceLiterally(this: string, pattern: string, replacement: string): string {
  return this.replaceAll(pattern, () => replacement);
}

declare module "../runtime/ae" {
  interface Services {
    member?: typeof member;
    test?: typeof test;
  }
}

declare global {
  var practiceLib: typeof import("./grading/practice-lib").practiceLib | undefined;
  interface String {
    /** For others' scripts; inside this source, `replaceAll` with a function does it. */
    myReplace?(pattern: string, replacement: string): string;
  }
}
