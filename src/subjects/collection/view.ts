import { nothingThere, outcome } from "../../components/outcome";
import type { CollectionTopic } from "../../content/collections";
import { html } from "../../platform/markup";
import { conceptRows } from "../concept-rows/view";
import { topicRow } from "../topic-rows/view";
import { type CollectionSettings, type CollectionState, openTopic, rowsOf } from "./state";
import "./collection.css";

export interface CollectionActions {
  open(topic: CollectionTopic): void;
  loadAnew(): void;
}

/** The topics of a collection and the concepts of the open one: side by side, or on a phone one after the other. */
export function collectionView(
  state: CollectionState,
  settings: CollectionSettings,
  { open, loadAnew }: CollectionActions,
) {
  return outcome(state.collection, {
    shape: "rows",
    repeat: loadAnew,
    show({ contains: topics = [] }) {
      const opened = openTopic(state);
      if (!opened) return nothingThere({ icon: "subjects", title: "There are no topics here yet" });
      // Pages that hold a collection set and remove this class, too.
      const phone = (panel: CollectionState["panel"]) => (state.panel === panel ? "" : "hide-mobile");
      return html`<div id="tracks-wrapper" class="small-12 large-5 columns rows ${phone("topics")}">
          ${topics.map((topic) =>
            topicRow({
              name: topic.title,
              picture: topic.previewIconUrl,
              isOpen: topic === opened,
              open: () => open(topic),
            }),
          )}
        </div>
        <div id="concepts-wrapper" class="small-12 large-7 columns ${phone("concepts")}">
          <h2 class="unseen" tabindex="-1">${opened.title}</h2>
          <ul class="rows concept-rows">
            ${conceptRows(rowsOf(opened, settings, state.scores))}
          </ul>
        </div>`;
    },
  });
}
