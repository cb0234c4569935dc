import type { Member } from "../../assessment/member";
import { isTeacher, siteRole } from "../../assessment/member/roles";
import type { Test } from "../../assessment/records";
import { filledBy, html, nothing } from "../../platform/markup";
import { showMoreOptions } from "../../resources/more/actions";
import { showRecommended } from "../../resources/panel";
import { showStandards } from "../../resources/standards/actions";
import { encodePerma } from "../../runtime/address/test-perma";
import { isLaunched } from "../../runtime/launch";
import { titleOf } from "./facts";
import { isFullPage, isOnSite, type Page } from "./place";

interface Around {
  /** A line that says what the resources are good for here. */
  prompt: string;
  /** Called with the topic that the concept belongs to. */
  found(topic: string): void;
  /** Which parts are shown. */
  has: Record<"resources" | "standards" | "options", boolean>;
  /** Hides what is for teachers only. */
  isStudent: boolean;
}

/** What else there is to learn from, and to do with the practice. */
export function around(test: Test, page: Page, { prompt, found, has, isStudent }: Around) {
  const { address, place, member } = page;
  const isFull = isFullPage(address, place);
  const isWeb = isOnSite(page);
  const isAssigned = address.isCoversheet && address.assignmentId !== "" && !assessment_configs.isApp();
  const { encodedID } = conceptOf(test);
  const hasMore = has.options && isWeb && member !== undefined && !isLaunched(address);
  const recommend = (container: HTMLElement) =>
    showRecommended(container, {
      encodedID,
      instanceID: test.pointsAndAwards?.testScoreID || test._id,
      title: prompt,
      inModal: true,
      related: isWeb
        ? { isStudent, found: ({ topic = "" }) => found(topic.replaceAll("-", ".")) }
        : undefined,
    });
  return html`${
    encodedID && has.resources && (isFull || address.isCoversheet)
      ? html`<div id="recommendationContainer" ${filledBy(recommend, encodedID, prompt)}></div>`
      : nothing
  }
    ${
      encodedID && has.standards && (isWeb || isAssigned)
        ? html`<div class="standards-container" ${filledBy((place) => showStandards(place, conceptOf(test)), encodedID)}></div>`
        : nothing
    }
    ${
      hasMore
        ? html`<div
            class="more-detail-option"
            ${filledBy((place) => offerMore(place, test, member, address.testPerma || permaOf(test)), test._id, member)}
          ></div>`
        : nothing
    }`;
}

/** The name of a test whose page was opened by its id. */
function permaOf({ testType, handle = "", owner }: Test): string {
  const isQuiz = testType?.name === "quiz" && owner?.login;
  return handle && encodePerma(isQuiz ? `quiz/${handle}/${owner.login}` : `practice/${handle}`);
}

const conceptOf = (test: Test) => ({ encodedID: test.encodedIDs?.[0] ?? "", testTitle: titleOf(test) });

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
