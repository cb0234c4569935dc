import { html } from "../../../src/platform/markup";
import type { NotificationState } from "../../../src/resources/assigned/standing";
import { noticeOf } from "../../../src/resources/assigned/state";
import { assignedNotice } from "../../../src/resources/assigned/view";
import type { TurnInState } from "../../../src/resources/turn-in/state";
import { turnInPanel } from "../../../src/resources/turn-in/view";

export const title = "Turning work in";

const facts = {
  dudDate: "Fri Dec 18 2026",
  completedDate: "Mon Dec 14 2026",
  score: 80,
  multipleAssignments: 1,
};
const report = { referrer: "PRACTICE_MODALITY", isAttemptView: true } as const;
const look = { id: "", groupPage: "#components", isOverLesson: false };
const nothingYet = { turnIn() {}, explain() {}, dismiss() {} };

const notice = (state: NotificationState, change = {}) =>
  assignedNotice({ ...noticeOf(state, facts, report)!, ...change }, look, nothingYet);

const eids = [{ status: "incomplete" as const }];
const classes: TurnInState = {
  launch: { testId: "1", appName: "sample", conceptEid: "MAT.ALG.130", conceptTitle: "Slope of a Line" },
  groups: [
    { id: 1, name: "9M Mathematics", assignmentDict: { 1: { due: "2027-06-01T00:00:00", eids } } },
    { id: 2, name: "Maths club", assignmentDict: { 2: { eids } } },
  ],
  attempts: [{ _id: "1", lmsReports: [{ groupIDs: [2] }] }],
  best: { testScoreID: "1", score: 90 },
  dialog: null,
  isOpening: false,
  step: "asking",
  chosen: [],
  isClassMissing: false,
  failure: null,
};

export const sample = () =>
  html`<div class="stack">
    ${notice("notificationState_AssignedNotTurnedIn", { isExplained: true })}
    ${notice("notificationState_AssignedDue", { trouble: "The class is closed." })}
    ${notice("notificationState_AssignedAndTurnedIn")}
    ${turnInPanel(classes, true, { open() {}, close() {}, choose() {}, turnIn() {} })}
  </div>`;
