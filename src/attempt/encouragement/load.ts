import { loadLate } from "../../platform/late-code";
import { ae } from "../../runtime/ae";
import type { EncMessages } from "./encouragement";

/** Gets fresh words of encouragement, whose code comes while the learner reads the first question. */
export function initEncMessage(): void {
  loadLate(() => import("./encouragement")).then(
    ({ newEncMessages }) => {
      if (ae.controllers.tv) ae.controllers.tv.encMessages = newEncMessages();
    },
    // The practice goes on without encouragement.
    () => {},
  );
}

declare module "../../runtime/ae" {
  interface AttemptController {
    encMessages?: EncMessages;
  }
}
