import { pictures } from "../../attempt/walkthrough/pictures";
import { nothingThere, outcome } from "../../components/outcome";
import type { BrowseTerm, UnitConcept } from "../../content/catalogue";
import { html } from "../../platform/markup";
import { bestScore } from "../concept-rows/state";
import { conceptRows } from "../concept-rows/view";
import { topicRow } from "../topic-rows/view";
import { knownConcepts, knownTopics, type OpenSubject } from "./state";
import "./open-subject.css";

/** Stands above a subject's topics, or a topic's concepts, in the colours of the subject around it. */
export const subjectBand = (above: string, title: string) =>
  html`<header class="subject-band">
    <span class="subject-picture"></span>
    <div>
      <p>${above}</p>
      <h1 tabindex="-1">${title}</h1>
    </div>
  </header>`;

interface TopicActions {
  open(topic: string): void;
  prepare(topic: string): void;
  /** Asks for them again. */
  repeat(): void;
}

export function topicList(state: OpenSubject, { open, prepare, repeat }: TopicActions) {
  const row = ({ name, encodedID, previewIconUrl, previewImageUrl }: BrowseTerm) =>
    topicRow({
      name,
      picture: previewIconUrl || previewImageUrl,
      isOpen: encodedID === state.topic,
      open: () => open(encodedID),
      prepare: () => prepare(encodedID),
    });
  return outcome(state.topics, {
    shape: "rows",
    repeat,
    show() {
      const topics = knownTopics(state);
      return topics.length > 0 ? html`<div class="rows">${topics.map(row)}</div>` : nothingYet("topics");
    },
  });
}

interface ConceptSettings {
  /** Of the concept's practice. */
  address(concept: UnitConcept): string;
  repeat(): void;
  /** Draws no more of them. */
  limit?: number;
  /** Before one of the practices opens. */
  leave?(event: Event): void;
}

export function conceptList(state: OpenSubject, { address, repeat, limit, leave }: ConceptSettings) {
  return outcome(state.concepts, {
    shape: "rows",
    repeat,
    show() {
      const rows = knownConcepts(state)
        .slice(0, limit)
        .map((concept) => ({
          name: concept.name,
          address: address(concept),
          best: bestScore(state.scores[concept.encodedID]),
        }));
      if (rows.length === 0) return nothingYet("concepts");
      return html`<ul class="rows" @click=${leave}>${conceptRows(rows)}</ul>`;
    },
  });
}

const nothingYet = (what: string) =>
  nothingThere({
    picture: pictures["student2-and-teacher1"],
    title: `There are no ${what} here yet`,
    text: "Have a look at another one.",
  });
