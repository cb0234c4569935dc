import { appBanner } from "../components/app-banner";
import { html, keyed, nothing } from "../platform/markup";
import { subjectBand } from "../subjects/open-subject/view";
import { pageHeader } from "./header/view";
import { homeView } from "./home-view";
import { searchView } from "./search/view";
import { planePlace } from "./share";
import type { BrowseState } from "./state";
import { update } from "./store";
import { subjectView } from "./subject-view";
import { titleOf } from "./subjects";
import "../subjects/steps.css";
import "./browse.css";

export function browsePage(state: BrowseState) {
  const { screen, search, subject } = state;
  const mode = search ? "search" : screen === "home" ? "index" : "browse";
  return html`<div class="browse">
    ${screen === "home" && !search ? appBanner(() => update({})) : nothing} ${pageHeader(state)}
    <main id="groups-assignment-container" class="page showing-${mode}-page" data-subject=${subject || nothing}>
      <div class="come-${state.way}">${keyed(stepOf(state), search ? searchView(state, search) : content(state))}</div>
      <div id="browseCollectionWrapper" class="come-${state.way}" ?hidden=${search !== null || screen !== "collection"}></div>
    </main>
    <div id=${planePlace} class="share-plane-container" ?hidden=${search !== null}></div>
  </div>`;
}

/** Names the step that is on show. On a phone, topics and concepts are steps of their own. */
const stepOf = ({ screen, group, subject, topic, isWide, search }: BrowseState) =>
  search ? "search" : `${screen} ${group} ${subject} ${isWide ? "" : topic}`;

function content(state: BrowseState) {
  if (state.screen === "home") return homeView(state);
  return state.screen === "subject" ? subjectView(state) : collectionBand(state);
}

/** The band above a collection, whose topics the collection draws itself. */
function collectionBand({ collection, collectionTopic, place, subject, isWide }: BrowseState) {
  const title = collection?.title ?? "";
  return !isWide && place.topicHandle
    ? subjectBand(title, collectionTopic)
    : subjectBand(titleOf(subject), title);
}
