import { isValidObjectId } from "../encoding";
import { keepRoute } from "./page-address";

/** The route of a test or question, taken apart; a part that the route lacks is empty. */
export interface TestPermaParts {
  /** "view", "detail" or other. */
  pageType: string;
  /** "practice", "quiz", "question" or another type. */
  testType: string;
  branch: string;
  handle: string;
  quizHandle: string;
  /** Login of the quiz's creator. */
  userLogin: string;
  testId: string;
  questionId: string;
  /** The short route by handles; empty when the test is named by its id. */
  testPerma: string;
  testViewHashParam: string;
  testDetailhashParam: string;
}

export function urlResolverForTestPerma(perma?: string): TestPermaParts | false {
  if (!perma) return false;
  const segments = perma.split("/");
  const isShort = segments[0] === "practice" || segments[0] === "quiz";
  const parts = isShort ? readShortPerma(segments) : readLongPerma(segments);
  const root = assessment_configs.isApp() ? "./index.html?" : "./?";
  const route = keepRoute(permaRoute(parts));
  return {
    ...parts,
    testViewHashParam: `${root}test/view${route}`,
    testDetailhashParam: `${root}test/detail${route}`,
  };
}

type PermaNames = Omit<TestPermaParts, "testViewHashParam" | "testDetailhashParam">;

const noNames: PermaNames = {
  pageType: "",
  testType: "",
  branch: "",
  handle: "",
  quizHandle: "",
  userLogin: "",
  testId: "",
  questionId: "",
  testPerma: "",
};

function readShortPerma([testType = "", handle = ""]: string[]): PermaNames {
  return { ...noNames, testType, handle };
}

function readLongPerma(segments: string[]): PermaNames {
  const [first = "", pageType = "", third = "", fourth = "", fifth = ""] = segments;
  const count = segments.length;
  const testType = count >= 4 && !isValidObjectId(third) ? third : "";
  const names = { ...noNames, pageType, testType };

  if (count === 1 && isValidObjectId(first)) names.questionId = first;
  if (count === 3 && isValidObjectId(third)) names.testId = third;
  if (isValidObjectId(fourth)) {
    if (testType === "question") names.questionId = fourth;
    else if (count === 4) names.testId = fourth;
  }

  if (testType === "practice") {
    // The test's id may stand behind the handle: it makes no branch of that.
    if (count >= 5 && !isValidObjectId(fifth)) Object.assign(names, { branch: fourth, handle: fifth });
    else if (!isValidObjectId(fourth)) names.handle = fourth;
    if (!names.testId) names.testPerma = `practice/${names.handle}`;
  }
  if (testType === "quiz") {
    if (count >= 5) Object.assign(names, { quizHandle: fourth, userLogin: fifth });
    if (!names.testId) names.testPerma = `quiz/${names.quizHandle}/${names.userLogin}`;
  }
  return names;
}

function permaRoute({ testType, testId, branch, quizHandle, handle, userLogin }: PermaNames): string {
  const type = testType && `/${testType}`;
  if (testId) return `${type}/${testId}`;
  const group = branch || quizHandle;
  return group ? `${type}/${group}/${handle || userLogin}` : `${type}/${handle}`;
}

export function encodePerma<Perma extends string | null | undefined>(perma: Perma): Perma | string {
  return perma ? perma.split("/").map(encodeURIComponent).join("/") : perma;
}
