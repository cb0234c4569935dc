import type { PlannedAnswer, ReceivedRequest } from "../../local-service/context";

/** Plans how the local service answers the next request to a path. All test files share the service. */
export async function answerNext(path: string, answer: PlannedAnswer): Promise<void> {
  await fetch("/service-control/answer-next", { method: "POST", body: JSON.stringify({ path, ...answer }) });
}

/** What has arrived at a path, in the order of its arrival. */
export async function received(path: string): Promise<ReceivedRequest[]> {
  return (await fetch(`/service-control/received?path=${path}`)).json();
}
