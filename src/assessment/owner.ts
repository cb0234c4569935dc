import type { Test } from "./records";

/** The test is one of the maker's own, not a member's. */
export const isMakersOwn = ({ owner }: Pick<Test, "owner">): boolean => owner?.login === "zembraeditor";

/** The maker's id, by which collections know whose they are. Where none is named, it is the maker's. */
export const MAKER = 3;
