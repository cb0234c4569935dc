import { nothingThere, outcome } from "../../components/outcome";
import { pictures } from "../../components/pictures";
import type { BrowseTerm, UnitConcept } from "../../content/topics";
import { html, keyed, nothing, ref } from "../../platform/markup";
import { tellWhenNear } from "../../platform/view/near-screen";
import { bestScore } from "../concept-rows/state";
import { conceptRows } from "../concept-rows/view";
import { topicRow } from "../topic-rows/view";
import { knownConcepts, knownTopics, type OpenSubject } from "./state";
import "./open-subject.css";

/**
 * Stands above a subject's topics, or a topic's concepts, in the colours of the subject around it. A collection may
 * have its subject's name, which then stands there once.
 */
export const subjectBand = (above: string, title: string) =>
  html`<header class="subject-band">
    <span class="subject-picture"></span>
    <div>
      ${above && above !== title ? html`<p dir="auto">${above}</p>` : nothing}
      <h1 tabindex="-1" dir="auto">${title}</h1>
    </div>
  </header>`;

interface TopicActions {
  open(topic: string): void;
  prepare(topic: string): void;
  /** Asks for the topics again, after a failure. */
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
    trouble: "Sorry, we could not load the subjects right now. Please try again after some time.",
    show() {
      const topics = knownTopics(state);
      return topics.length > 0 ? html`<div class="rows">${topics.map(row)}</div>` : nothingYet("topics");
    },
  });
}

/** A list of so many rows is drawn at once, without any delay that could be noticed. */
const AT_ONCE = 40;

interface ConceptSettings {
  /** The address of the concept's practice. */
  address(concept: UnitConcept): string;
  repeat(): void;
  /**
   * Runs when the end of the drawn rows comes near the screen: then so many are to be drawn. Without it, all are drawn
   * at once.
   */
  drawMore?(count: number): void;
  /** Runs before a practice opens. */
  leave?(event: Event): void;
}

export function conceptList(state: OpenSubject, { address, repeat, drawMore, leave }: ConceptSettings) {
  return outcome(state.concepts, {
    shape: "rows",
    repeat,
    show() {
      const concepts = knownConcepts(state);
      const count = drawMore ? state.drawn : concepts.length;
      const rows = concepts.slice(0, count).map((concept) => ({
        name: concept.name,
        address: address(concept),
        best: bestScore(state.scores[concept.encodedID]),
      }));
      if (rows.length === 0) return nothingYet("concepts");
      const end = html`<li aria-hidden="true" @near=${() => drawMore?.(count + AT_ONCE)} ${ref(tellWhenNear)}></li>`;
      return html`<ul class="rows" @click=${leave}>
        ${conceptRows(rows)} ${count < concepts.length ? keyed(count, end) : nothing}
      </ul>`;
    },
  });
}

const nothingYet = (what: string) =>
  nothingThere({
    picture: pictures.steps,
    title: `There are no ${what} here yet`,
    text: "Have a look at another one.",
  });
