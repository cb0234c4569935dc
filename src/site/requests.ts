import type { ZembraTypeCounts } from "../content/concepts";
import { PATIENCE, sendRequest } from "../platform/http";
import { type Envelope, leavesItsPath } from "../runtime/requests/envelope";

/**
 * Asks a service for pages of the site, which don't have our configuration. Gives the whole reply, whatever its status;
 * null without a reply.
 */
export const ask = <Payload>(
  url: string,
  { afresh = false, form }: { afresh?: boolean; form?: Record<string, string> } = {},
): Promise<Envelope<Payload> | null> =>
  new Promise((resolve) => {
    if (leavesItsPath(url)) {
      resolve(null);
      return;
    }
    sendRequest({
      url,
      dataType: "json",
      cache: !afresh,
      ...(form && { type: "POST", data: form }),
      timeout: PATIENCE,
      success: (reply?: Envelope<Payload>) => resolve(reply ?? null),
      error: () => resolve(null),
    });
  });

/** A concept with the counts of its resources, by their types. */
export interface ConceptCounts {
  handle?: string;
  name?: string;
  modalityCount?: ZembraTypeCounts;
  collection?: Collection;
}

/** A collection, and the concept's name in it. */
export interface Collection {
  collectionHandle?: string;
  /** 3 is the maker. */
  collectionCreatorID?: number | string;
  conceptCollectionAbsoluteHandle?: string;
  isCanonical?: boolean;
}

const CONCEPT_MOVED = 2063;

/**
 * The concept's record, with its id, which may have changed. Null when the service has none, undefined when it doesn't
 * answer.
 */
export async function askForConcept(
  encodedId: string,
  address: (encodedId: string) => string,
): Promise<{ encodedId: string; concept: ConceptCounts } | null | undefined> {
  let asked = encodedId;
  let reply = await ask<Concepts>(address(asked));
  const moved = reply?.responseHeader?.status === CONCEPT_MOVED && reply.response?.redirectedConcept;
  if (moved) {
    asked = moved.encodedID;
    reply = await ask<Concepts>(address(asked));
  }
  // No service has a concept whose id leads elsewhere.
  if (!reply) return leavesItsPath(address(asked)) ? null : undefined;
  const concept = reply.response?.results?.[0];
  return concept?.modalityCount ? { encodedId: asked, concept } : null;
}

interface Concepts {
  results?: ConceptCounts[];
  redirectedConcept?: { encodedID: string };
}
