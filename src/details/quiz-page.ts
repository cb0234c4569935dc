import { getTestDetails } from "../assessment/authored/quizzes";
import type { Test } from "../assessment/records";
import { hostAddress } from "../runtime/index-page/host-address";

/**
 * The address of an attempt on the site's own page of its quiz. A quiz without one has it on the page that frames this
 * one.
 */
export async function attemptOnSite(test: Test, offset: number): Promise<string> {
  const host = hostAddress() || location.href;
  const page = new URL((await quizPage(test)) ?? host, host);
  page.search = `?tab=test_attempts&scoreOffset=${offset}`;
  return page.href;
}

/** A quiz has its page in the first of its collections. */
async function quizPage({ handle = "", owner }: Test): Promise<string | null> {
  const login = owner?.login ?? "";
  const found = await getTestDetails(handle, login).catch(() => null);
  const [place] = found?.asmtquiz?.collections ?? [];
  const concept = place && `/c/${place.collectionHandle}/${place.conceptCollectionAbsoluteHandle}`;
  return concept ? `${concept}/asmtquiz/user:${login}/${handle}` : null;
}
