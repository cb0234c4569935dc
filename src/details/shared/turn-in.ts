/*
 * Builds the two parts of a test's page that deal with handing work in: the notice about a
 * teacher's assignment, and the box that passes a score to the learning platform that launched the
 * page. Both return `nothing` or an empty div, together with a `fill` callback that puts the
 * content into that container. For one address they exclude each other, since a launch silences
 * the notice and is what the platform box requires.
 */
import { isStudent } from "../../assessment/member/roles";
import type { Test } from "../../assessment/records";
import { filledBy, html, nothing } from "../../platform/markup";
import { writeCookie } from "../../platform/storage";
import { ModalityAssignmentNotificationView } from "../../resources/assigned/actions";
import { ModalityQuickAssignmentNotification, type ShownAttempt } from "../../resources/assigned/model";
import type { NotificationState } from "../../resources/assigned/standing";
import { showTurnIn, type TurnInSettings } from "../../resources/turn-in/actions";
import { isInPracticeWidgetView } from "../../runtime/address/addresses";
import { resize } from "../../runtime/frame/frame-size";
import { isLaunched } from "../../runtime/launch";
import { countAssignments } from "../../shell/assignment-count";
import { titleOf } from "./facts";
import type { Page } from "./place";

/** Whether the page around this one, or a learning platform, tells about the assignment itself. */
export const isSaidElsewhere = ({ address, place }: Page): boolean =>
  (place.isFramed && !isInPracticeWidgetView()) || isLaunched(address);

/**
 * Says that a teacher waits for the practice or quiz. A report can turn in the attempt that it shows; `redraw` then
 * brings the header's number up to date.
 */
export function assignmentNotice(
  { address, place, member }: Page,
  { artifactID }: Test,
  redraw: () => void,
  attempt?: ShownAttempt,
) {
  // A framed page outside the practice widget view stops here; in that view it goes on, unless a
  // platform launched it.
  if (!artifactID || !member || isSaidElsewhere({ address, place })) return nothing;
  const fill = (container: HTMLElement) => {
    if (isStudent(member)) writeCookie("vbdweb_role", "student");
    const model = fillNotice(container, artifactID, address.collectionHandle, attempt);
    let before: NotificationState | undefined;
    // The first state only sets `before`, so work that was already turned in when the notice loads
    // causes no recount. A later change to turned in does, and `redraw` waits for the count so
    // that the header reads the new number.
    model.on("assignmentStateChange", (state: NotificationState) => {
      if (before && state === "notificationState_AssignedAndTurnedIn") void countAssignments().then(redraw);
      before = state;
    });
  };
  return html`<div class="quick-assignment-notification" ${filledBy(fill, artifactID)}></div>`;
}

/**
 * The view and the caller get the same model, so a listener added to the returned one hears what
 * happens in the view.
 */
export function fillNotice(
  $container: HTMLElement,
  artifactID: string | number,
  collectionHandle?: string,
  attempt?: ShownAttempt,
): ModalityQuickAssignmentNotification {
  const model = new ModalityQuickAssignmentNotification(artifactID, null, collectionHandle, attempt);
  new ModalityAssignmentNotificationView({ model, referrer: "PRACTICE_MODALITY", $container });
  return model;
}

/** Hands the best score on to the learning platform that opened the page. */
export function turnInToPlatform(
  { address }: Pick<Page, "address">,
  test: Test,
  options: Pick<TurnInSettings, "showHeader" | "tryAgainHandler">,
) {
  if (!isLaunched(address) || !test.artifactID) return nothing;
  const fill = async (container: HTMLElement) => {
    // The order of the spreads matters: the named fields win over equal names in the address, and
    // `options` win over both.
    const isDrawn = await showTurnIn(container, {
      ...address,
      appName: address.context,
      launch_key: address.launchKey,
      testId: test._id,
      testType: test.testType?.name,
      artifactID: test.artifactID,
      conceptEid: test.encodedIDs?.[0] ?? "",
      conceptTitle: titleOf(test),
      ...options,
    });
    if (isDrawn) resize();
  };
  return html`<div class="turninContainer" ${filledBy(fill, test.artifactID)}></div>`;
}
