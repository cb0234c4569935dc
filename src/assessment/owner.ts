import type { Test } from "./records";

/** The test is one of the maker's own, not a member's. */
export const isMakersOwn = ({ owner }: Pick<Test, "owner">): boolean => owner?.login === "zembraeditor";

/** The maker's member id. Collections without an owner are the maker's, too. */
export const MAKER = 3;
