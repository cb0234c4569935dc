import { outcomesOf } from "../../components/outcome";
import { getDescendants } from "../../content/topics";
import { askedOnce } from "../../runtime/requests/seen-reply";
import { appLocalStorage } from "../../shell/app-state";
import { logScreenViewEventForApp } from "../../shell/tracking/screen-views";
import { knownTopics } from "../../subjects/open-subject/state";
import { loadConcepts } from "./concepts";
import { state, update } from "./store";

export const prepareSubject = askedOnce(getDescendants);

/**
 * Loads the open subject's topics. `opensFirst` also opens the first topic: beside the list, or on a phone unseen
 * behind it.
 */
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
  // Only recorded where the topic can be seen.
  if (state().isWide) logScreenViewEventForApp(`Concepts/${first.name}/auto`);
  const topic = first.encodedID;
  update({ topic });
  await loadConcepts();
  // The learner may have gone elsewhere meanwhile.
  if (state().pane === "topics" && state().topic === topic) appLocalStorage.setItem("branch", topic);
}

/** Draws so many rows, never fewer than before: a report that the end of the list is near may come late. */
export const drawMore = (count: number) => update({ drawn: Math.max(count, state().drawn) });
