/*
 * Puts the discussion page together: it publishes the names that other pages call, starts the
 * store with a callback that draws each state, and then begins the loading.
 */
import { draw } from "../../../platform/markup";
import { onElementHeightChange } from "../../../runtime/elements";
import { bindForResize, resize } from "../../../runtime/frame/frame-size";
import { log } from "../../../runtime/log";
import { instanceIn } from "./address";
import { expectDiscussion } from "./discussion";
import { checkMember, openQuestion } from "./loading";
import { publishDiscussionPreview } from "./publish";
import { firstState } from "./state";
import { start } from "./store";
import { discussionPreview } from "./view";

/** Starts the page that shows one question, as it was written for one learner, above what is said about it. */
export function startDiscussionPreview(container: HTMLElement): void {
  log("initializing question preview...");
  publishDiscussionPreview();
  // An address such as "?x=1" counts as named although its id is undefined, so loading starts for
  // it too.
  const isNamed = instanceIn(location) !== null;
  start((state) => draw(discussionPreview(state), container), {
    ...firstState,
    question: isNamed ? "waiting" : null,
  });
  bindForResize();
  onElementHeightChange(container, () => resize());
  if (!isNamed) return;
  // Has to precede openQuestion, because discuss awaits the promise stored here.
  expectDiscussion();
  void checkMember();
  void openQuestion();
}
