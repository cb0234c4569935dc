/**
 * What a page's address says, parameter by parameter:
 *
 *   const parameter = parameterReader(location.href);
 *   if (parameter("embed") === "true") …
 */
import { unescapeURI } from "../../platform/address";
import { givenReturnAddress, ownPart, unfolded } from "./page-address";

/** My Assignments tells in its own address which assignment a practice belongs to. */
const assignment = ["referrer", "assignmentId", "assignmentID"];
/** A learning platform launches the page around a practice, and by these takes the score of whoever it has sent here. */
export const launch = ["launch_key", "appID", "ltiContextID", "lmsGroupID", "lmsConceptID"] as const;
/** A collection's page is opened with the collection. */
export const collection = ["collectionHandle", "collectionCreatorID", "conceptCollectionHandle"] as const;

/**
 * What the address to return to may say where the page's own says nothing. All else in it is about that other page: only
 * its own part tells which test this one shows, whose attempt, and how.
 */
const belongings = [...assignment, "context", "accessToken", ...launch, ...collection];

/** The values of each parameter, as they stand in the address. */
export function pageParameters(address: string): Map<string, string[]> {
  const page = unfolded(address);
  const parameters = parametersIn(page);
  const around = parametersIn(givenReturnAddress(page));
  for (const name of belongings) {
    const values = around.get(name);
    if (values && !parameters.has(name)) parameters.set(name, values);
  }
  return parameters;
}

/** Reads a parameter, however often it was encoded on its way; "" when there is none. */
export function parameterReader(address: string): (name: string) => string {
  const parameters = pageParameters(address);
  return (name) => {
    const text = parameters.get(name)?.[0] ?? "";
    // Keys and ids in Base64 hold a "+", but no blanks, and some platforms write them as they are.
    return unescapeURI((launch as readonly string[]).includes(name) ? text : text.replaceAll("+", " "));
  };
}

/** A value goes up to the next "&". Before a name, some addresses have a "?" in its place. */
function parametersIn(address: string): Map<string, string[]> {
  const [, query = ""] = /[?#&](.*)$/s.exec(ownPart(address)) ?? [];
  const parameters = new Map<string, string[]>();
  for (const item of query.replace(/#.*$/s, "").split(/&|\?(?=[\w-]+=)/)) {
    const [, name, value] = /^([^=]+)=(.+)$/s.exec(item) ?? [];
    // Some who write an address have no value for all of its parameters.
    if (name && value && value !== "undefined")
      parameters.set(name, [...(parameters.get(name) ?? []), value]);
  }
  return parameters;
}
