import { getTest, type TestInfo, type TestWanted } from "../../assessment/attempts/tests";
import { RequestFailure, TROUBLE } from "../../runtime/requests/fetch-reply";

export type TestInfoSettings = Pick<
  TestWanted,
  | "testId"
  | "testPerma"
  | "getNextItem"
  | "pointsAndAwards"
  | "includeItems"
  | "collectionHandle"
  | "conceptCollectionHandle"
>;

type Asked = Promise<TestInfo>;

let ahead: { question: string; asked: Asked } | undefined;

const nameOf = (...question: unknown[]) => JSON.stringify(question);

async function ask(settings: TestInfoSettings, isPhone: boolean): Asked {
  const info = await getTest({
    ...settings,
    includeItems: settings.includeItems || false,
    checkUserLogin: true,
    adaptive: true,
    nextPractice: true,
    "smartphone-ready-only": isPhone,
  });
  if (!info?.test) throw new RequestFailure(TROUBLE, "refused");
  return info;
}

/** Asks for the test while the page still loads what will need it. */
export function askForTestAhead(settings: TestInfoSettings, isPhone: boolean): void {
  const asked = ask(settings, isPhone);
  // `takeTestInfo` hears of the failure; here it only must not count as unhandled.
  asked.catch(() => {});
  ahead = { question: nameOf(settings, isPhone), asked };
}

/** Gets the test, which may be there already. */
export function takeTestInfo(settings: TestInfoSettings, isPhone: boolean): Asked {
  const asked = ahead?.question === nameOf(settings, isPhone) ? ahead.asked : ask(settings, isPhone);
  ahead = undefined;
  return asked;
}
