import { regainCode } from "../../platform/late-code";
import { lostRequests } from "../../runtime/requests/retry";
import { player, update } from "../store";

/** Repeats what failed for want of network. Runs when the learner asks for it, and when the network is back. */
export async function retrySubmit(): Promise<void> {
  if (!player().question.isOffline) return;
  update({
    question: { isOffline: false, isSending: player().question.mode === "question", isFetching: true },
  });
  await regainCode();
  lostRequests.queue.retryCallback?.();
}

/** Says that the network is lost, and offers to repeat the request. */
export function showRetryButton(): void {
  update({
    question: { isOffline: true, isSending: false, isFetching: false, loadingMessage: "" },
    errors: { questionError: "" },
  });
}
