import type { SearchResult } from "../../content/search";
import { RequestFailure } from "../../runtime/requests/fetch-reply";

/** What a search found. Where the service refuses it, the learner reads our words, not its. */
export async function artifactsOf(reply: Promise<SearchResult>): Promise<SearchResult["Artifacts"]> {
  try {
    const { Artifacts } = await reply;
    if (Artifacts) return Artifacts;
  } catch (error) {
    if (!(error instanceof RequestFailure) || error.reason === "lost") throw error;
  }
  throw new RequestFailure(
    "Sorry, we cannot perform this search right now. Please try again later.",
    "refused",
  );
}
