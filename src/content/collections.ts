import { fetchReply } from "../runtime/requests/fetch-reply";

/** Concepts that somebody put together and published. */
export interface Collection {
  handle: string;
  title: string;
  creatorID: string | number;
  /** The branch that it stands for, such as "MAT.ALG". */
  canonicalID?: string;
  descendantAbsoluteHandle?: string;
}

export function getPublishedCollections(): Promise<{ collections: Collection[] }> {
  return fetchReply("/taxonomy/collections/published", { cdn: "daily" });
}
