import { decodeEscapes } from "../../../platform/address";
import { withPlainParameters } from "../hand-over";

type PageLocation = Pick<Location, "hash" | "search">;

/** The question instance that the address names, if any; null where the address says nothing at all. */
export function instanceIn({ hash, search }: PageLocation): { id: string | undefined } | null {
  const text = withPlainParameters(hash.slice(1) || hashParameter(search) || search);
  const start = text.indexOf("?");
  if (start < 0) return null;
  const parameters = text
    .slice(start + 1)
    .split("&")
    .map((parameter) => parameter.split(/=(.*)/s));
  return { id: parameters.findLast(([name]) => name === "qIID")?.[1] };
}

/** Reads a parameter of the fragment, which the sign-in moves into the query. */
function hashParameter(search: string): string {
  const parameters = search
    .slice(1)
    .split("&")
    .map((parameter) => parameter.split(/=(.*)/s));
  const [, value = ""] = parameters.find(([name = ""]) => decodeEscapes(name) === "hash") ?? [];
  return decodeEscapes(value);
}

/** Where the web site lets its visitor sign in and come back. The fragment would get lost on the way, as would "&". */
export function signInAddress(here: string): string {
  const next = here.includes("#")
    ? here.replaceAll("?", "!").replaceAll("&", "@").replace("#", "?hash=")
    : here;
  return `/auth/signin?requestor=/&returnTo=/account/federated/authorized/?next=${next}`;
}
