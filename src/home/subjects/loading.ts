import { outcomesOf } from "../../components/outcome";
import { getDescendants } from "../../content/topics";
import { askedOnce } from "../../runtime/requests/seen-reply";
import { appLocalStorage } from "../../shell/app-state";
import { logScreenViewEventForApp } from "../../shell/tracking/screen-views";
import { knownTopics } from "../../subjects/open-subject/state";
import { loadConcepts } from "./concepts";
import { state, update } from "./store";

export const prepareSubject = askedOnce(getDescendants);

/** Of the open subject; the first of them opens behind the list, or beside it. */
export async function loadTopics(opensFirst = state().isWide): Promise<void> {
  const { subject } = state();
  update({ topics: "waiting" });
  await outcomesOf(prepareSubject(subject), (result) => {
    if (state().subject !== subject) return;
    update({ topics: result });
    if (opensFirst && !state().topic) void openFirstTopic();
  });
}

async function openFirstTopic(): Promise<void> {
  const [first] = knownTopics(state());
  if (!first) return;
  // On a phone, it opens out of sight.
  if (state().isWide) logScreenViewEventForApp(`Concepts/${first.name}/auto`);
  const topic = first.encodedID;
  update({ topic });
  await loadConcepts();
  // The learner may have gone elsewhere meanwhile.
  if (state().pane === "topics" && state().topic === topic) appLocalStorage.setItem("branch", topic);
}

/** Never fewer: a list may already be longer when its former end reports that it is near. */
export const drawMore = (count: number) => update({ drawn: Math.max(count, state().drawn) });
