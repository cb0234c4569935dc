import { decodeEscapes } from "./address";

const secretName = /token|passw(?:or)?d|launch_?key/i;
/** Names that are secret only as a whole, and only in an address: events have a session id of their own. */
const signInParameter = "sessionid|sid|auth|code|api_?key|jwt";
const secretParameter = new RegExp(
  `(^|[?&#;/\\s])(?:(?:[\\w.%[\\]-]*(?:${secretName.source})[\\w.%[\\]-]*|${signInParameter})=[^&#\\s]*&?)+`,
  "gi",
);

/** JSON text for analytics and logs: nothing that signs a member in goes there. */
export function toJson(value: unknown): string {
  return JSON.stringify(value, (name, field) => {
    if (secretName.test(name)) return undefined;
    return typeof field === "string" ? withoutSecrets(field) : field;
  });
}

/** Takes secret parameters out of addresses, and out of the encoded addresses inside them. */
export function withoutSecrets(text: string): string {
  const open = text.replace(secretParameter, "$1");
  const tidy = open === text ? text : open.replace(/[?&](?=[#\s]|$)/g, "");
  if (!tidy.includes("%")) return tidy;
  return tidy.replace(/[^/?&#=:\s]+/g, (part) => {
    const decoded = decodeEscapes(part);
    if (decoded === part) return part;
    const harmless = withoutSecrets(decoded);
    return harmless === decoded ? part : encodeURIComponent(harmless);
  });
}
