import { getAllBranches, type SubjectBranch } from "./catalogue";

/** Puts the catalogue on the page, where the web site's own scripts read it. */
export function publishContent(): void {
  globalThis.davidiveDarBranches = getAllBranches();
}

declare global {
  var davidiveDarBranches: SubjectBranch[] | undefined;
}
