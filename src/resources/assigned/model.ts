import type { TestScore } from "../../assessment/records";
import { isTeacherOnSite } from "../../assessment/roles";
import { outcomeOf } from "../../components/outcome";
import {
  type AssignedGroup,
  type AssignedResources,
  getAssignedGroups,
  getAssignedResources,
  type TurnInReply,
  turnInWork,
  type UpdatedConcept,
} from "../../content/turn-in";
import { wallClockTime } from "../../platform/dates";
import { type EventOperations, Events } from "../../runtime/events";
import { type NotificationState, type Standing, standingOf, stateAfter, statesOf } from "./standing";

type Heard = ((state: NotificationState) => void) | null;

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
  groupID?: Standing["groupID"];
  multipleAssignments = 0;
  /** Percent that is turned in, or on its way. */
  score = 0;
  /** Percent that teachers have. */
  previousScore = 0;
  testScoreID?: string;
  completedDate = "";
  dudDate = "";
  assignDueDate?: Date;
  readonly isTeacher = isTeacherOnSite();

  constructor(
    readonly artifactID: string | number,
    readonly modalityID?: string | number | null,
    collectionHandle?: string | null,
    private readonly options: { isAttemptView?: boolean; testScore?: TestScore } = {},
  ) {
    super();
    void this.checkIfAnyAssignmentExists(artifactID, null, collectionHandle);
  }

  /** On the report of an attempt. */
  get isAttemptView(): boolean {
    return this.options.isAttemptView ?? false;
  }

  /** Asked for each time: a report turns from one attempt to another. */
  get testScore(): TestScore | undefined {
    return this.options.testScore;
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
    Object.assign(this, standingOf(this.isTeacher ? [] : groups, collectionHandle ?? ""));
    this.groupID = groups.at(-1)?.id;
    this.previousScore = this.score;
    if (heard) heard(this.state!);
    else this.#announce();
  }

  #announce(): void {
    this.trigger("assignmentStateChange", this.state);
  }

  convertDateStrToDateWithLocalTimezone(text: string): Date {
    return wallClockTime(text);
  }

  getGroupID(): Standing["groupID"] {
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
    // "/c/algebra/lines/"
    const [, collectionHandle] = /\/c\/([^/]+)/.exec(location.pathname) ?? [];
    return statesOf(resources, collectionHandle);
  }

  /** Ends with what went wrong, in words; "" when nothing did. */
  async turnInAssignment(): Promise<string> {
    if (!this.artifactID) return "";
    const ended = await outcomeOf(this.#turnIn());
    const refusal = "payload" in ended ? ended.payload.message : ended.failure.response?.message;
    if (refusal) {
      console.log(refusal);
      this.state = "notificationState_AssignedNotTurnedIn";
    } else if ("failure" in ended) return ended.failure.message;
    else this.#take(ended.payload);
    this.#announce();
    return refusal ?? "";
  }

  #turnIn(): Promise<TurnInReply> {
    const { artifactID, testScoreID, score } = this;
    if (!this.isAttemptView) {
      const { collection } = globalThis.js_collection_data ?? {};
      const context =
        collection &&
        contextOf(this.modalityID, collection.descendantCollection?.handle, collection.creatorID);
      return turnInWork({ artifactID, ...(context && { collectionContexts: context }) });
    }
    if (this.testScore?.test?.testType?.name === "quiz")
      return turnInWork({ artifactID, score, ...(testScoreID && { testScoreID }) });
    return this.#turnInPractice();
  }

  /** First for the concept, which learners also study by themselves, then for the practice. */
  async #turnInPractice(): Promise<TurnInReply> {
    const { artifactID, score, testScore } = this;
    const [concept] = testScore?.encodedIDs ?? [];
    const context =
      concept && contextOf(concept, testScore?.collectionHandle, testScore?.collectionCreatorID);
    const attempt = testScore?.pointsAndAwards?.testScoreID || testScore?._id;
    const first = await outcomeOf(
      turnInWork({
        score,
        ...(attempt && { testScoreID: attempt }),
        ...(context && { concepts: context }),
      }),
    );
    // A refusal may concern the concept alone.
    if ("failure" in first && first.failure.reason === "lost") throw first.failure;
    const updated = ("payload" in first && first.payload["concept-status-list"]) || [];
    this.checkAssignmentState(updated);
    const taken = updated[1]?.testScoreID || attempt;
    return turnInWork({
      artifactID,
      score: updated[0]?.score || this.score,
      ...(taken && { testScoreID: taken }),
      ...(context && { collectionContexts: context }),
    });
  }

  #take({ "concept-status-list": updated = [] }: TurnInReply): void {
    if (this.isAttemptView) this.checkAssignmentState(updated);
    else this.state = "notificationState_AssignedAndTurnedIn";
    if (this.state === "notificationState_DueAndTurnedIn") return;
    this.previousScore = this.score;
    const { lastAccess = "" } = updated.findLast(({ conceptType }) => conceptType === "ASSIGNMENT") ?? {};
    const now = new Date();
    const changed = wallClockTime(lastAccess);
    this.completedDate = (changed > now ? changed : now).toDateString();
  }

  checkAssignmentState(updated: UpdatedConcept[]): void {
    this.state = stateAfter(this.state ?? "notificationState_NoState", updated);
    if (this.state === "notificationState_DueAndTurnedIn") this.score = this.previousScore;
  }
}

/** A concept outside any collection stands alone. */
const contextOf = (id: unknown, collectionHandle?: string, creatorID?: string | number): string =>
  collectionHandle ? `${id}||${collectionHandle}|${creatorID ?? ""}` : String(id ?? "");

const tellOfFailure = (id: string | number) =>
  console.log(`error occurred while getting the assignments for ${id}`);
