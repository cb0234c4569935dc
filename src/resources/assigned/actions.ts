import { recordEvent } from "../../analytics/record-event";
import { memberHere } from "../../assessment/member";
import { sendAs } from "../../assessment/member/same-member";
import { confirmChoice } from "../../components/confirm-choice";
import { outcomeOf } from "../../components/outcome";
import { readCookie, writeCookie } from "../../platform/storage";
import type { ModalityQuickAssignmentNotification } from "./model";
import { AssignmentNotice, type NoticeOptions } from "./notice";
import type { NotificationState } from "./standing";
import { noticeOf, scoreOf } from "./state";

/** Remembers that turning in was explained, until the browser is closed. */
const EXPLAINED = "turn-in-tooltip";

/** Shows where the learner stands with an assignment, and hands it in. */
export class ModalityAssignmentNotificationView extends AssignmentNotice {
  protected readonly id = "quick_assignment_notification";
  readonly model: ModalityQuickAssignmentNotification;
  #isDismissed = false;

  constructor({ model, ...options }: NoticeOptions & { model: ModalityQuickAssignmentNotification }) {
    super(options);
    this.model = model;
    model.view = this;
    model.on("assignmentStateChange", (state: NotificationState) => this.assignmentStateChange(state));
  }

  assignmentStateChange(state: NotificationState): void {
    const { model, referrer } = this;
    const notice = noticeOf(state, model, { referrer, isAttemptView: model.isAttemptView });
    if (!notice || this.#isDismissed) return;
    const isNews = notice.explanation !== "" && !readCookie(EXPLAINED);
    if (isNews) writeCookie(EXPLAINED, "1");
    this.show({ ...notice, isExplained: isNews });
  }

  /** Whoever has sent it away isn't told of what follows. */
  override dismissAssignmentNotification(): void {
    super.dismissAssignmentNotification();
    this.#isDismissed = !this.notice;
  }

  /** Hands the work in. Taps are ignored until the service has replied to all of it. */
  async turnInAssignment(): Promise<void> {
    if (this.notice?.assignmentTurningIn) return;
    this.change({ assignmentTurningIn: true, trouble: "" });
    const ended = await outcomeOf(this.#turnIn());
    const trouble = "payload" in ended ? ended.payload : ended.failure.message;
    this.change({ assignmentTurningIn: false, trouble });
  }

  async #turnIn(): Promise<string> {
    const { renew } = this.model;
    if (renew) await sendAs(await memberHere(), renew);
    if (!(await this.#confirm())) return "";
    return sendAs(await memberHere(), () => this.#send());
  }

  /** On a report, shows the learner which score will be handed in. */
  async #confirm(): Promise<boolean> {
    const { model } = this;
    const { testScore } = model;
    if (!testScore) return true;
    const score = scoreOf(testScore);
    const isSame = this.notice?.isAgain && score === model.previousScore;
    const isSure = await confirmChoice({
      text: isSame
        ? `You have already turned in your score of ${score}%. Do you want to turn in the same score again?`
        : `You are turning in your score of ${score}% for this assignment. Continue?`,
      yes: isSame ? "OK" : "Continue",
      no: "Cancel",
    });
    if (isSure) Object.assign(model, { score, testScoreID: testScore._id });
    return isSure;
  }

  #send(): Promise<string> {
    const { artifactID, modalityID } = this.model;
    recordEvent("VDQ_ACTION", {
      memberID: globalThis.ads_userid,
      screen_name: "modality_details",
      action_type: "button",
      action_name: "turn_in",
      additional_params1: artifactID,
      ...(modalityID && { additional_params2: modalityID }),
    });
    return this.model.turnInAssignment();
  }
}
