import { html, nothing } from "../../platform/markup";
import { subjectName, topicName } from "../../subjects/open-subject/state";
import { conceptList, subjectBand, topicList } from "../../subjects/open-subject/view";
import { openTopic, rememberPractice } from "./actions";
import { loadConcepts, prepareTopic } from "./concepts";
import { conceptAddress, wayBack } from "./links";
import { drawMore, loadTopics } from "./loading";
import type { SubjectsState } from "./state";

/** A subject's topics, and the concepts of one: beside each other, or on a phone one after the other. */
export function subjectView(state: SubjectsState) {
  const { pane, isWide, subject, group, topic } = state;
  const isOnConcepts = pane === "concepts" && !isWide;
  const title = isOnConcepts ? topicName(state) : subjectName(subject);
  return html`${subjectBand(isOnConcepts ? subjectName(subject) : group, title)}
    <div class="subject-columns">
      ${isOnConcepts ? nothing : html`<div id="tracks-container">${topics(state)}</div>`}
      ${isOnConcepts || (isWide && topic) ? html`<div id="concepts-container">${concepts(state)}</div>` : nothing}
    </div>`;
}

/** The band above a collection, whose topics the collection draws itself. */
export function collectionBand({ subject, collection, collectionTopic, isWide }: SubjectsState) {
  if (!collection) return nothing;
  const isOnTopic = collectionTopic !== "" && !isWide;
  return isOnTopic
    ? subjectBand(collection.title, collectionTopic)
    : subjectBand(subjectName(subject), collection.title);
}

const topics = (state: SubjectsState) =>
  topicList(state, { open: openTopic, prepare: prepareTopic, repeat: () => loadTopics(true) });

function concepts(state: SubjectsState) {
  const way = wayBack("");
  return conceptList(state, {
    address: (concept) => conceptAddress(concept, way),
    repeat: () => void loadConcepts(),
    drawMore,
    leave: rememberPractice,
  });
}
