/*
 * Builds the blocks around a practice: recommendations, standards and further options. `around`
 * decides from the page, the practice and the member which containers exist, and callbacks then
 * hand each element to the module that fills it. A topic found with the recommendations goes back
 * into the page's state, where `goBack` reads it.
 */
import type { Member } from "../assessment/member";
import type { Test } from "../assessment/records";
import { isTeacher, siteRole } from "../assessment/roles";
import { filledBy, html, nothing } from "../platform/markup";
import { showMoreOptions } from "../resources/more/actions";
import { showRecommended } from "../resources/panel";
import { showStandards } from "../resources/standards/actions";
import { update } from "./actions";
import { titleOf } from "./facts";
import { isFullPage, isLaunched } from "./place";
import { type DetailsState, isAdaptive } from "./state";

/** What else there is to learn from, and to do with the practice. */
export function around(test: Test, { address, place, member }: DetailsState) {
  const isFull = isFullPage(address, place);
  const isOnSite = isFull && !assessment_configs.isApp();
  const hasConcept = isAdaptive(test) && Boolean(test.encodedIDs?.[0]);
  // An undefined member hides the options, while null, a guest, still gets them with `isSignedIn`
  // false.
  const hasMore = isOnSite && member !== undefined && !isLaunched(address);
  // Recommendations also show on a coversheet that isn't a full page; the other two blocks need
  // the site. Inside the callbacks `place` is the element to fill, not the page's place.
  return html`${
    hasConcept && (isFull || address.isCoversheet)
      ? html`<div id="recommendationContainer" ${filledBy((place) => recommend(place, test, isOnSite), test)}></div>`
      : nothing
  }
    ${
      hasConcept && isOnSite
        ? html`<div class="standards-container" ${filledBy((place) => showStandards(place, conceptOf(test)), test)}></div>`
        : nothing
    }
    ${
      hasMore
        ? html`<div
            class="more-detail-option"
            ${filledBy((place) => offerMore(place, test, member, address.testPerma), test, member)}
          ></div>`
        : nothing
    }`;
}

/**
 * The empty id can reach only the further options, which don't require a concept.
 */
const conceptOf = (test: Test) => ({ encodedID: test.encodedIDs?.[0] ?? "", testTitle: titleOf(test) });

function recommend(place: HTMLElement, test: Test, isOnSite: boolean): void {
  showRecommended(place, {
    encodedID: conceptOf(test).encodedID,
    instanceID: test.pointsAndAwards?.testScoreID || test._id,
    title: "Prepare before you practice",
    inModal: true,
    related: isOnSite
      ? {
          isStudent: false,
          // "MAT-ALG-120" is stored as "MAT.ALG.120", and a missing topic as "".
          found: ({ topic = "" }) => update({ topic: topic.replaceAll("-", ".") }),
        }
      : undefined,
  });
}

function offerMore(place: HTMLElement, test: Test, member: Member | null, testPerma: string): void {
  showMoreOptions(place, {
    ...conceptOf(test),
    artifactID: String(test.artifactID ?? test._id),
    testPerma,
    testHandle: test.handle ?? "",
    isSignedIn: member !== null,
    isStudent: member ? !isTeacher(member) : siteRole() === "student",
  });
}
