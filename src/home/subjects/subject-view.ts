import { pictures } from "../../attempt/walkthrough/pictures";
import { nothingThere, outcome } from "../../components/outcome";
import { html, nothing } from "../../platform/markup";
import { bestScore, type ConceptRow } from "../../subjects/concept-rows/state";
import { conceptRows } from "../../subjects/concept-rows/view";
import { topicRow } from "../../subjects/topic-rows/view";
import { loadConcepts, loadTopics, openTopic, prepareTopic, rememberPractice } from "./actions";
import { conceptAddress, wayBack } from "./links";
import { knownConcepts, knownTopics, type SubjectsState, subjectName, topicName } from "./state";

/** A subject's topics, and the concepts of one: beside each other, or on a phone one after the other. */
export function subjectView(state: SubjectsState) {
  const { pane, isWide, subject, group, topic } = state;
  const isOnConcepts = pane === "concepts" && !isWide;
  const title = isOnConcepts ? topicName(state) : subjectName(subject);
  return html`${band(isOnConcepts ? subjectName(subject) : group, title)}
    <div class="beside">
      ${isOnConcepts ? nothing : html`<div id="tracks-container">${topics(state)}</div>`}
      ${isOnConcepts || (isWide && topic) ? html`<div id="concepts-container">${concepts(state)}</div>` : nothing}
    </div>`;
}

/** Above the topics of a collection, which draws them itself. */
export function collectionBand({ subject, collection, collectionTopic, isWide }: SubjectsState) {
  if (!collection) return nothing;
  const isOnTopic = collectionTopic !== "" && !isWide;
  return isOnTopic ? band(collection.title, collectionTopic) : band(subjectName(subject), collection.title);
}

const band = (above: string, title: string) =>
  html`<header class="subject-band">
    <span class="subject-picture"></span>
    <div>
      <p>${above}</p>
      <h1 tabindex="-1">${title}</h1>
    </div>
  </header>`;

function topics(state: SubjectsState) {
  const row = (topic: ReturnType<typeof knownTopics>[number]) =>
    topicRow({
      name: topic.name,
      picture: topic.previewIconUrl || topic.previewImageUrl,
      isOpen: topic.encodedID === state.topic,
      open: () => openTopic(topic.encodedID),
      prepare: () => prepareTopic(topic.encodedID),
    });
  return outcome(state.topics, {
    shape: "rows",
    repeat: () => loadTopics(true),
    show() {
      const topics = knownTopics(state);
      return topics.length > 0 ? html`<div class="rows">${topics.map(row)}</div>` : nothingYet("topics");
    },
  });
}

/** Rows that the highest phone shows below the subject's name. */
const ON_SCREEN = 12;

function concepts(state: SubjectsState) {
  return outcome(state.concepts, {
    shape: "rows",
    repeat: loadConcepts,
    show() {
      const way = wayBack("");
      const concepts = knownConcepts(state).slice(0, state.isCut ? ON_SCREEN : undefined);
      const rows: ConceptRow[] = concepts.map((concept) => ({
        name: concept.name,
        address: conceptAddress(concept, way),
        best: bestScore(state.scores[concept.encodedID]),
      }));
      if (rows.length === 0) return nothingYet("concepts");
      return html`<ul class="rows" @click=${rememberPractice}>${conceptRows(rows)}</ul>`;
    },
  });
}

const nothingYet = (what: string) =>
  nothingThere({
    picture: pictures["student2-and-teacher1"],
    title: `There are no ${what} here yet`,
    text: "Have a look at another one.",
  });
