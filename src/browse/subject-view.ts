import { failureOf, nothingThere, outcome } from "../components/outcome";
import type { UnitConcept } from "../content/topics";
import { html, nothing } from "../platform/markup";
import { practiceLink } from "../runtime/address/practice-links";
import { groupOf } from "../subjects/groups";
import { topicName } from "../subjects/open-subject/state";
import { conceptList, subjectBand, topicList } from "../subjects/open-subject/view";
import { openTopic } from "./actions";
import { firstPlace, writePlace } from "./address";
import { loadConcepts, prepareTopic } from "./concepts";
import { follow, loadTopics } from "./follow";
import type { BrowseState } from "./state";
import { groupTitle, titleOf } from "./subjects";

/** A subject's topics, and the concepts of one: beside each other, or on a phone one after the other. */
export function subjectView(state: BrowseState) {
  const { isWide, subject, topic } = state;
  const group = groupOf(subject);
  if (!subject && failureOf(state.topics)) return nothingHere(state);
  const isOnConcepts = topic !== "" && !isWide;
  return html`${
    // Without an id, it isn't one of our subjects, and its name comes from the service.
    subject === ""
      ? nothing
      : isOnConcepts
        ? subjectBand(titleOf(subject), topicName(state))
        : subjectBand(group ? groupTitle(group) : "", titleOf(subject))
  }
    <div class="subject-columns">
      ${
        isOnConcepts
          ? nothing
          : html`<div id="tracks-wrapper">
              ${topicList(state, { open: openTopic, prepare: prepareTopic, repeat: loadTopics })}
            </div>`
      }
      ${topic ? html`<div id="concepts-wrapper">${concepts(state)}</div>` : nothing}
    </div>`;
}

/** Shown when the address names no subject or collection that we have, or when the service can't be reached. */
function nothingHere({ topics, place }: BrowseState) {
  if (failureOf(topics)?.reason === "lost") {
    return outcome(topics, { show: () => nothing, repeat: follow });
  }
  const { backUrl } = place;
  return nothingThere({
    icon: "subjects",
    title: "There is nothing at this address",
    text: "Maybe it has moved. All subjects are still here.",
    wayOn: html`<a class="button" href=${writePlace({ ...firstPlace, backUrl })}>See all subjects</a>`,
  });
}

function concepts(state: BrowseState) {
  const address = ({ practice }: UnitConcept) => {
    const named = { branch: state.place.handle, handle: practice!.handle.toLowerCase() };
    return practiceLink("detail", named, { isPageView: true }, location.href);
  };
  return conceptList(state, { address, repeat: () => void loadConcepts() });
}
