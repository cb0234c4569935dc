import { elementsOf } from "../../runtime/elements-of";
import type { ModalityQuickAssignmentNotification } from "./model";
import { AssignmentNotice, type NoticeOptions } from "./notice";
import type { NotificationState } from "./standing";
import { type NoticeState, noticeOf } from "./state";
import { texts } from "./texts";

interface LaunchedOptions extends NoticeOptions {
  state: NotificationState;
  /** Needed for the link to the class's assignments. */
  model?: ModalityQuickAssignmentNotification;
}

/** For pages that a learning platform has opened, which know the state and turn the work in by themselves. */
export class LMSModalityAssignmentNotificationView extends AssignmentNotice {
  protected readonly id = "lms_quick_assignment_notification";
  readonly model?: ModalityQuickAssignmentNotification;

  constructor({ state, model, ...options }: LaunchedOptions) {
    super(options);
    this.model = model;
    this.state = state;
    this.assignmentStateChange(state);
  }

  assignmentStateChange(state: NotificationState): void {
    const notice = noticeOf(state, noFacts, this);
    if (!notice) return;
    const isKnown = /_Assigned(NotTurnedIn|AndTurnedIn)$/.test(state);
    const text = texts[notice.textId].replace(" on: ##date##", "");
    this.show(isKnown ? { ...notice, text } : { ...notice, ...nothingSaid });
    if (isKnown && this.referrer === "SIMULATIONS") this.#colour(notice.theme);
  }

  /** A simulation's place takes the colours of its notice. */
  #colour(theme: NoticeState["theme"]): void {
    for (const place of elementsOf(this.$container))
      for (const each of ["alert", "green", "teal"])
        place.classList.toggle(`${each}-theme-back`, each === theme);
  }

  turnInAssignment(): void {
    this.assignmentStateChange("notificationState_AssignedAndTurnedIn");
  }
}

const noFacts = { dudDate: "Invalid Date", completedDate: "", score: 0, multipleAssignments: 0 };
const nothingSaid = { text: "", leadsToAssignment: false, canTurnIn: false };
