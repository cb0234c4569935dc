import { decodeEscapes } from "../../platform/address";
import { isValidObjectId } from "../encoding";
import { ajax } from "../requests/requests";
import { readRoute } from "./page-address";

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

export interface CollectionData {
  collectionHandle: string;
  collectionCreatorID: string;
  conceptCollectionHandle: string;
}

/** The way from the page to the folder of the assessment pages. */
export function uiRoot(): "./" | "../" {
  const isIndexPage = /^\/assessment\/ui\/(index\.html)?$/.test(location.pathname);
  return isIndexPage || assessment_configs.isApp() ? "./" : "../";
}

/** Decodes an address that may have been encoded several times on its way. */
export function unescapeURI(text: string): string {
  const decoded = decodeEscapes(text);
  return decoded === text ? text : unescapeURI(decoded);
}

/**
 * The first parameter of that name, or "". The return address `ep` is the last one and runs to the end, so
 * its own parameters count as the page's too: others rely on that. Where that isn't wanted, `readAddress` reads.
 */
export function gup(name: string, address?: string): string {
  const text = address || location.href;
  for (const { index } of text.matchAll(/[?&]/g)) {
    if (!text.startsWith(`${name}=`, index + 1)) continue;
    const rest = text.slice(index + name.length + 2);
    const value = name === "ep" ? rest : rest.split(/[?&]/, 1)[0]!;
    return decodeEscapes(value.replaceAll("+", " "));
  }
  return "";
}

/** The route of an address: its `hash` parameter unless that is skipped, else the first item of its query. */
export function getHashParam(address?: string, skipHash?: boolean): string {
  return readRoute(address || unescapeURI(location.href), skipHash);
}

/** The parameters of a query text, or of the page; one that comes again holds the list of its values. */
export function getQueryParam(query?: string): Record<string, string | string[]> {
  // Without a prototype, a parameter may have any name.
  const parameters: Record<string, string | string[]> = Object.create(null);
  for (const part of (query || location.search.slice(1)).split("&")) {
    if (!part) continue;
    const [name, text] = part.split("=") as [string, string?];
    const value = decodeEscapes(text ?? "undefined");
    const earlier = parameters[name];
    parameters[name] = earlier === undefined ? value : [earlier, value].flat();
  }
  return parameters;
}

export function urlResolverForTestPerma(perma?: string): TestPermaParts | false {
  if (!perma) return false;
  const segments = perma.split("/");
  const isShort = segments[0] === "practice" || segments[0] === "quiz";
  const parts = isShort ? readShortPerma(segments) : readLongPerma(segments);
  const root = assessment_configs.isApp() ? "./index.html?" : "./?";
  const route = permaRoute(parts);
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
    if (count >= 5) names.branch = fourth;
    if (count >= 5 && !isValidObjectId(fifth)) names.handle = fifth;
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

export function getCollectionData(address?: string): CollectionData {
  const conceptCollectionHandle = gup("conceptCollectionHandle", address);
  return {
    // A concept's handle within a collection begins with the collection's own: "collection-::-concept".
    collectionHandle:
      gup("collectionHandle", address) || conceptCollectionHandle.split("::", 1)[0]!.slice(0, -1),
    collectionCreatorID: gup("collectionCreatorID", address),
    conceptCollectionHandle,
  };
}

const assessmentTypes = new Map([
  ["asmtpractice", "practice"],
  ["asmtquiz", "quiz"],
  ["asmtpracticeint", "interactive practice"],
]);

export function getAssessmentType(modality: string): string {
  const type = modality.toLowerCase();
  return assessmentTypes.get(type) ?? type;
}

export function getModalityType(testType: string): string {
  const wanted = testType.toLowerCase();
  return [...assessmentTypes].find(([, type]) => type === wanted)?.[0] ?? "";
}

interface MinimalDomain {
  handle: string;
  branchInfo?: { handle: string };
  modalities?: { artifactType: string; perma: string }[];
}

/** Finds the site's path of a concept's practice; `error` gets the reply, or the request that failed. */
export function getPracticeHomeUrl(settings: {
  encodedID: string;
  success?(path: string): void;
  error?(failure: unknown): void;
}): void {
  ajax({
    url: `${API_SERVER_URL}/vbd/get/minimal/modalities/${settings.encodedID}`,
    data: { pageSize: 1, modalities: "asmtpractice", ownedBy: "zembra" },
    cache: true,
    cacheControl: "max-age=86400",
    success(reply) {
      const domain: MinimalDomain | undefined = reply?.response?.domain;
      if (reply?.responseHeader?.status === 0 && domain) settings.success?.(practicePath(domain));
      else settings.error?.(reply);
    },
    error: (request) => settings.error?.(request),
  });
}

function practicePath({ handle, branchInfo, modalities = [] }: MinimalDomain): string {
  const practices = modalities.filter((modality) => modality.artifactType === "asmtpractice");
  // Without a branch there must be no "//" at the start: it would name another host.
  const concept = [branchInfo?.handle.toLowerCase(), handle].filter(Boolean).join("/");
  return `/${concept}${practices.map((practice) => practice.perma).join("")}`;
}

export function isInPracticeWidgetView(): boolean {
  return location.href.includes("fromPracticeWidget=true");
}
