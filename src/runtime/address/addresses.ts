import { decodeEscapes, unescapeURI } from "../../platform/address";
import { ownPart, pageRoute, readRoute } from "./page-address";
import { parameterReader } from "./page-parameters";

export { unescapeURI };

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

/**
 * The first parameter of that name, or "": of the page, or of another address. The return address `ep` is the last one
 * and runs to the end, so that in another address its own parameters count, too: others rely on that. Where that isn't
 * wanted, `readAddress` reads.
 */
export function gup(name: string, address?: string): string {
  if (!address && name !== "ep") return parameterReader(location.href)(name);
  const text = address || location.href;
  for (const { index } of text.matchAll(/[?&]/g)) {
    if (!text.startsWith(`${name}=`, index + 1)) continue;
    const rest = text.slice(index + name.length + 2);
    const value = name === "ep" ? rest : rest.split(/[?&]/, 1)[0]!;
    return decodeEscapes(value.replaceAll("+", " "));
  }
  return "";
}

/** The parameter as it stands in the page's address, not decoded; "" when there is none. */
export function getUrlParam(name: string, href = location.href): string {
  for (const part of href.split(/[?&]/).slice(1)) {
    if (part.startsWith(`${name}=`)) return part.slice(name.length + 1).split("#", 1)[0]!;
  }
  return "";
}

/** The route of an address: its `hash` parameter unless that is skipped, else the first item of its query. */
export function getHashParam(address?: string, skipHash?: boolean): string {
  return address ? readRoute(address, skipHash) : pageRoute(location.href, skipHash);
}

/** The parameters of a query text, or of the page; one that comes again holds the list of its values. */
export function getQueryParam(query?: string): Record<string, string | string[]> {
  // Without a prototype, a parameter may have any name.
  const parameters: Record<string, string | string[]> = Object.create(null);
  for (const part of (query || location.search.slice(1)).split("&")) {
    if (!part) continue;
    // A value may hold "=", as ids in Base64 do.
    const [name, text] = part.split(/=(.*)/s) as [string, string?];
    const value = decodeEscapes(text ?? "undefined");
    const earlier = parameters[name];
    parameters[name] = earlier === undefined ? value : [earlier, value].flat();
  }
  return parameters;
}

export function getCollectionData(address = location.href): CollectionData {
  const parameter = parameterReader(address);
  const conceptCollectionHandle = parameter("conceptCollectionHandle");
  return {
    // A concept's handle within a collection begins with the collection's own: "collection-::-concept".
    collectionHandle:
      parameter("collectionHandle") || conceptCollectionHandle.split("::", 1)[0]!.slice(0, -1),
    collectionCreatorID: parameter("collectionCreatorID"),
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

export function isInPracticeWidgetView(): boolean {
  return ownPart(location.href).includes("fromPracticeWidget=true");
}
