import {
  givenReturnAddress,
  keepRoute,
  ownPart,
  readReturnAddress,
  readRoute as routeIn,
  withReturnAddress,
} from "../address/page-address";
import { parameterReader } from "../address/page-parameters";
import { readableAddress } from "./escapes";

export interface Route {
  route: string;
  /** What follows the route in the address, with its leading "?" or "&". */
  parameters: string;
}

/** The collection that a practice was opened from. */
export interface CollectionRecord {
  collection: {
    handle: string;
    creatorID: string | number;
    descendantCollection: { handle: string };
  };
}

export interface Target {
  /** Relative to the index page. */
  rel_url: string;
  /** Only members may open it. */
  isSession: boolean;
}

/** The route of an address and its parameters; a page that is framed returns to its host. */
export function readRoute(address: string, host: string): Route {
  const own = ownPart(readableAddress(address));
  const [, query = ""] = /[?#](.*)$/s.exec(own) ?? [];
  const [first = ""] = query.split(/[?&#]/, 1);
  const isRouteFirst = first !== "" && !first.includes("=");
  const others = isRouteFirst ? query.slice(first.length) : `?${query}`;
  // A fragment belongs to no parameter: some sign-ins append one.
  const parameters = others.replace(/#.*$/s, "").replace(/[?&]hash=[^?&]*/, "");
  const returnTo = readReturnAddress(address) ?? host;
  return {
    route: routeIn(own),
    parameters: withReturnAddress(parameters === "?" ? "" : parameters, returnTo),
  };
}

export function collectionOf({ parameters }: Route): CollectionRecord | null {
  if (!parameters) return null;
  const parameter = parameterReader(parameters);
  if (!parameter("iscollectionurl") && !parameter("conceptCollectionHandle")) return null;
  return {
    collection: {
      handle: parameter("collectionHandle"),
      creatorID: parameter("collectionCreatorID"),
      descendantCollection: { handle: parameter("conceptCollectionHandle") },
    },
  };
}

const forAll = (rel_url: string): Target => ({ rel_url, isSession: false });
const forMembers = (rel_url: string): Target => ({ rel_url, isSession: true });

const pages = new Map<string, (rest: string, parameters: string) => Target>([
  ["question/create", (rest, more) => forMembers(`views/question.builder.html?create/${rest}${more}`)],
  ["question/edit", (rest, more) => forMembers(`views/question.builder.html?edit/${rest}${more}`)],
  ["question/preview", (rest, more) => forAll(`views/question.preview.new.html?${rest}${more}`)],
  ["test/embed", (rest, more) => forAll(`views/test.embed.html${query(rest, more)}`)],
  ["test/create", (rest, more) => forMembers(`views/test.builder.html?create${rest && `/${rest}`}${more}`)],
  ["test/edit", (rest, more) => forMembers(`views/test.builder.html?edit/${rest}${more}`)],
  ["test/graph", (rest, more) => forAll(`views/test.detail.graph.html${query(rest, more)}`)],
]);

function query(rest: string, parameters: string): string {
  return rest ? `?${rest}${parameters}` : parameters.replace(/^&/, "?");
}

/** The page that a route leads to: null for the player and the details, which the index page shows itself. */
export function targetOf({ route, parameters }: Route): Target | null {
  const [group, word, ...rest] = route.split("/");
  if (group === "tests") return forMembers("views/test.home.html");
  if (word === "view" || word === "detail") return null;
  return pages.get(`${group}/${word}`)?.(keepRoute(rest.join("/")), parameters) ?? forAll("error.html");
}

/**
 * The member's login comes last, inside the return address where there is one: it is the page returned to
 * that reads it.
 */
export function withMember(target: string, login: string): string {
  const holder = givenReturnAddress(target) || target;
  return `${target}${holder.includes("?") ? "&" : "?"}user=${encodeURIComponent(login)}`;
}
