import { isTeacherOnSite } from "../../assessment/member/roles";
import type { TestScore } from "../../assessment/records";
import { outcomeOf } from "../../components/outcome";
import {
  type AssignedGroup,
  type AssignedResources,
  getAssignedGroups,
  getAssignedResources,
  type UpdatedConcept,
} from "../../content/turn-in";
import { wallClockTime } from "../../platform/dates";
import { withoutNulls } from "../../platform/without-nulls";
import { type EventOperations, Events } from "../../runtime/events";
import { turnInAttempt, turnInResource } from "./send";
import {
  latestDay,
  type NotificationState,
  type Standing,
  standingOf,
  stateAfter,
  statesOf,
} from "./standing";

type Heard = ((state: NotificationState) => void) | null;

/** What a report offers to turn in. */
export interface ShownAttempt {
  isAttemptView?: boolean;
  testScore?: TestScore;
  /** Brings `testScore` up to date. Raises a `RequestFailure` where nobody knows it. */
  renew?(): Promise<void>;
}

const Evented = class {
  constructor() {
    Object.assign(this, Events());
  }
} as new () => EventOperations;

/**
 * Where the learner stands with the teachers who gave out a resource. Pages of the web site make one by themselves and
 * hear of each change by the event `assignmentStateChange`.
 */
export class ModalityQuickAssignmentNotification extends Evented implements Partial<Standing> {
  state?: NotificationState;
  /** The class that gave it out last. */
  groupID?: AssignedGroup["id"];
  multipleAssignments = 0;
  /** Percent that is turned in, or on its way. */
  score = 0;
  /** Percent that teachers have. */
  previousScore = 0;
  testScoreID?: string;
  completedDate = "";
  dudDate = "";
  assignDueDate?: Date;
  /** The notice that shows this model. */
  view?: object;
  readonly isTeacher = isTeacherOnSite();

  constructor(
    readonly artifactID: string | number,
    readonly modalityID?: string | number | null,
    collectionHandle?: string | null,
    private readonly attempt: ShownAttempt = {},
  ) {
    super();
    void this.checkIfAnyAssignmentExists(artifactID, null, collectionHandle);
  }

  /** The page is the report of an attempt, which offers to turn that one in. */
  get isAttemptView(): boolean {
    return this.attempt.isAttemptView ?? false;
  }

  /** Read anew each time, since a report may go on to another attempt. */
  get testScore(): TestScore | undefined {
    return this.attempt.testScore;
  }

  /** Missing where the attempt can't have gone on since. */
  get renew(): ShownAttempt["renew"] {
    return this.attempt.renew;
  }

  async checkIfAnyAssignmentExists(
    artifactID: string | number,
    heard?: Heard,
    collectionHandle?: string | null,
  ): Promise<void> {
    if (!artifactID) return;
    const found = await outcomeOf(getAssignedGroups(artifactID));
    if ("payload" in found)
      this.setNotificationState(found.payload.groups ?? [], artifactID, heard, collectionHandle);
    else tellOfFailure(artifactID);
  }

  setNotificationState(
    groups: AssignedGroup[],
    _artifactID: string | number,
    heard?: Heard,
    collectionHandle?: string | null,
  ): void {
    Object.assign(this, standingOf(this.isTeacher ? [] : withoutNulls(groups), collectionHandle ?? ""));
    this.groupID = groups.at(-1)?.id;
    this.previousScore = this.score;
    if (heard) heard(this.state!);
    else this.#announce();
  }

  #announce(): void {
    this.trigger("assignmentStateChange", this.state);
  }

  convertDateStrToDateWithLocalTimezone(text: string | null): Date {
    return wallClockTime(text ?? "");
  }

  getGroupID(): AssignedGroup["id"] | undefined {
    return this.groupID;
  }

  canTurnIn(): boolean {
    const { state } = this;
    return (
      state !== undefined &&
      state !== "notificationState_NoState" &&
      state !== "notificationState_AssignedAndTurnedIn"
    );
  }

  async checkAssignmentStatusForNewsPaperView(
    modalityID: string | number,
    ownedBy: string | number,
    heard: (states: Record<string, NotificationState>) => void,
  ): Promise<void> {
    if (!modalityID) return;
    const found = await outcomeOf(getAssignedResources(modalityID, ownedBy));
    if ("payload" in found) heard(this.getArtifactsStatus(found.payload.modalities ?? {}));
    else tellOfFailure(modalityID);
  }

  getArtifactsStatus(resources: AssignedResources): Record<string, NotificationState> {
    // The page's path, such as "/c/algebra/lines/", begins with the collection's handle.
    const [, collectionHandle] = /\/c\/([^/]+)/.exec(location.pathname) ?? [];
    return statesOf(resources, collectionHandle);
  }

  /** Ends with what went wrong, in words; "" when nothing did. */
  async turnInAssignment(): Promise<string> {
    if (!this.artifactID) return "";
    const ended = await outcomeOf(this.isAttemptView ? turnInAttempt(this) : turnInResource(this));
    if ("payload" in ended) {
      this.#take(ended.payload);
      return "";
    }
    const { message, reason, response } = ended.failure;
    // With a message of its own, the service has refused the work itself.
    if (reason === "refused" && response?.message) {
      console.log(message);
      this.state = "notificationState_AssignedNotTurnedIn";
      this.#announce();
    }
    return message;
  }

  #take(replies: UpdatedConcept[][]): void {
    if (this.isAttemptView) for (const updated of replies) this.checkAssignmentState(updated);
    else this.state = "notificationState_AssignedAndTurnedIn";
    if (this.state !== "notificationState_DueAndTurnedIn") {
      this.previousScore = this.score;
      this.completedDate = dayOf(replies.at(-1)!);
    }
    this.#announce();
  }

  checkAssignmentState(updated: UpdatedConcept[]): void {
    this.state = stateAfter(this.state ?? "notificationState_NoState", updated);
    if (this.state === "notificationState_DueAndTurnedIn") this.score = this.previousScore;
  }

  /** Takes the day of the last change; for pages of the site that hand work in by themselves. */
  setLastAccess(updated: UpdatedConcept[]): void {
    const assigned = withoutNulls(updated).filter(({ conceptType }) => conceptType !== "SELF-STUDY");
    this.completedDate = latestDay(assigned.map(({ lastAccess = "" }) => wallClockTime(lastAccess)));
  }
}

/** The day of the last change, but at least today: the service's clock may be a day ahead of the learner's. */
function dayOf(updated: UpdatedConcept[]): string {
  const { lastAccess = "" } = updated.findLast(({ conceptType }) => conceptType === "ASSIGNMENT") ?? {};
  const changed = wallClockTime(lastAccess);
  const now = new Date();
  return (changed > now ? changed : now).toDateString();
}

const tellOfFailure = (id: string | number) =>
  console.log(`error occurred while getting the assignments for ${id}`);
