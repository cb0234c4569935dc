import { getTestInfo, type TestInfo, type TestInfoCall } from "../../assessment/tests";

export type TestInfoSettings = Pick<
  TestInfoCall,
  | "testId"
  | "testPerma"
  | "getNextItem"
  | "pointsAndAwards"
  | "includeItems"
  | "collectionHandle"
  | "conceptCollectionHandle"
>;

/** Null when the service refuses it. */
type Asked = Promise<TestInfo | null>;

let ahead: { question: string; asked: Asked } | undefined;

const nameOf = (...question: unknown[]) => JSON.stringify(question);

function ask(settings: TestInfoSettings, isPhone: boolean): Asked {
  return new Promise((resolve) => {
    getTestInfo({
      ...settings,
      includeItems: settings.includeItems || false,
      checkUserLogin: true,
      adaptive: true,
      "smartphone-ready-only": isPhone,
      success: resolve,
      error: () => resolve(null),
    });
  });
}

/** Asks for the test while the page still loads what will need it. */
export function askForTestAhead(settings: TestInfoSettings, isPhone: boolean): void {
  ahead = { question: nameOf(settings, isPhone), asked: ask(settings, isPhone) };
}

/** Gets the test, which may be there already. */
export function takeTestInfo(settings: TestInfoSettings, isPhone: boolean): Asked {
  const asked = ahead?.question === nameOf(settings, isPhone) ? ahead.asked : ask(settings, isPhone);
  ahead = undefined;
  return asked;
}
