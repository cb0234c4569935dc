import type { Carried } from "./carried";
import { writeAddress } from "./page-address";
import { pages } from "./pages";

/** A practice by its handle, and where it belongs to one, its branch or collection; a quiz by its owner too. */
export type Named =
  { testId: string } | { handle: string; branch?: string } | { handle: string; owner: string };

type Parameter =
  | Carried
  | "testScoreID"
  | "mode"
  | "testType"
  | "coversheet"
  | "attemptPageReferrer"
  | "fromSpacedPractice"
  | "fromPracticeWidget"
  | "restartPractice"
  | "spractice"
  | "seid"
  | "eid"
  | "branch";

/**
 * Where a practice's details are, which show its report after an attempt, or as "view" its player:
 *
 *   practiceLink("detail", { branch: "algebra", handle: "lines-practice" }, { isPageView: true }, location.href)
 */
export function practiceLink(
  page: "detail" | "view",
  practice: Named,
  parameters: Partial<Record<Parameter, string | number | boolean | undefined>> = {},
  returnTo?: string | null,
): string {
  return writeAddress(pages.practice(), { route: `test/${page}/${routeOf(practice)}`, parameters, returnTo });
}

function routeOf(practice: Named): string {
  if ("testId" in practice) return practice.testId;
  if ("owner" in practice) return `quiz/${practice.handle}/${practice.owner}`;
  return ["practice", practice.branch, practice.handle].filter(Boolean).join("/");
}

/** A concept's practice usually has the concept's handle, with this ending. */
export function usualPracticeHandle(handle: string): string {
  if (/-practice$/i.test(handle)) return handle;
  return handle.endsWith("-") ? `${handle}Practice` : `${handle}-Practice`;
}
