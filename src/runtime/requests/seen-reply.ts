import { readJson } from "../../platform/http";
import { sharedCache } from "../cache/smart-cache";
import { fetchReply, type ReplySettings } from "./fetch-reply";

/** A reply that the learner may have seen before. */
export interface SeenReply<Payload> {
  /** What the device kept of the last one, at once; null when it has none. */
  kept: Promise<Payload | null>;
  /** The service's own answer, which the device keeps for the next time. */
  reply: Promise<Payload>;
}

/** Asks like `fetchReply`. A refusal is never kept. */
export function seenReply<Payload>(
  path: string,
  settings: ReplySettings,
  { key, region }: { key: string; region: string },
): SeenReply<Payload> {
  const entry = { namespace: "zembradata", key, region, ttl: 30 * 24 * 60 };
  const kept = new Promise<Payload | null>((found) => {
    const cachesuccess = (text = "") => found(readJson(text).response);
    sharedCache().fetch(key, { ...entry, cachesuccess, cachefailure: () => found(null) });
  });
  const localCache = { ...entry, validatedata: isGranted };
  return { kept, reply: fetchReply(path, { ...settings, localCache, forceToCall: true }) };
}

/** Gives the kept reply where there is one: for what changes rarely. */
export async function soonest<Payload>({ kept, reply }: SeenReply<Payload>): Promise<Payload> {
  // When the kept reply is used, nobody waits for this one, and its failure must not count as unhandled.
  reply.catch(() => {});
  return (await kept) ?? reply;
}

/** Asks once for each name while the page lives, so that a touch can already send what the tap will need. */
export function askedOnce<Payload>(ask: (name: string) => SeenReply<Payload>) {
  const asked = new Map<string, SeenReply<Payload>>();
  return (name: string): SeenReply<Payload> => {
    const known = asked.get(name) ?? ask(name);
    asked.set(name, known);
    known.reply.then(
      // The service has answered, so what the device had kept is out of date.
      () => asked.set(name, { ...known, kept: Promise.resolve(null) }),
      () => asked.delete(name),
    );
    return known;
  };
}

/** Whether a reply may be kept: a refusal would come back with each later request. */
export const isGranted = (reply?: { responseHeader?: { status?: number } }) =>
  reply?.responseHeader?.status === 0;
