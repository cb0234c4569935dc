import type { Call } from "../../assessment/requests";
import { outcomeOf } from "../../components/outcome";
import type { RequestFailure } from "../../runtime/requests/fetch-reply";

/** Passes a reply on to callbacks. `missed` gets a failure for which the caller has no callback. */
export async function answer<Payload>(
  reply: Promise<Payload>,
  { success, error }: Call<Payload, RequestFailure>,
  missed?: (failure: RequestFailure) => void,
): Promise<void> {
  const ended = await outcomeOf(reply);
  if ("payload" in ended) success?.(ended.payload);
  else (error ?? missed)?.(ended.failure);
}
