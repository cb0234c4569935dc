import { nothing } from "../../platform/markup";
import { placeIn } from "../../platform/markup/place";
import { onceParsed } from "../../platform/once-parsed";
import { isInApp } from "../../runtime/config";
import { type Elements, elementsOf } from "../../runtime/elements-of";
import type { ModalityQuickAssignmentNotification } from "./model";
import type { NoticeState, Referrer } from "./state";
import { type TextId, texts } from "./texts";
import { assignedNotice } from "./view";

export interface NoticeOptions {
  referrer?: Referrer;
  /** Where to draw the notice. Without it, the notice finds its places on the site's page by itself. */
  $container?: Elements;
}

/** A notice about an assignment on a page. Its subclasses say what its taps do. */
export abstract class AssignmentNotice {
  protected abstract readonly id: string;
  abstract readonly model?: ModalityQuickAssignmentNotification;
  readonly referrer?: Referrer;
  readonly $container?: Elements;
  /** The last text about work that isn't turned in. */
  state = "";
  protected notice: NoticeState | null = null;
  #places: ReturnType<typeof placeIn>[] = [];

  constructor({ referrer, $container }: NoticeOptions) {
    this.referrer = referrer;
    this.$container = $container;
    onceParsed(() => {
      this.#places = ($container ? elementsOf($container) : placesOn(referrer)).map(placeIn);
      if (this.notice) this.#draw();
    });
  }

  abstract turnInAssignment(): void;

  protected show(notice: NoticeState | null): void {
    this.notice = notice;
    if (notice && notice.theme !== "green") this.state = notice.textId;
    this.#draw();
  }

  protected change(change: Partial<NoticeState>): void {
    if (this.notice) this.notice = { ...this.notice, ...change };
    this.#draw();
  }

  #draw(): void {
    const { notice, id } = this;
    const look = { id, groupPage: this.#groupPage(), isOverLesson: this.referrer === "VIMBO" };
    const actions = {
      turnIn: () => this.turnInAssignment(),
      explain: () => this.showTurnInInfo(),
      dismiss: () => this.dismissAssignmentNotification(),
    };
    for (const show of this.#places) show(notice ? assignedNotice(notice, look, actions) : nothing);
  }

  /** The class's page on the site. No link to it on pages that the app has opened: these lead back to the app. */
  #groupPage(): string | null {
    if (isInApp() || location.href.includes("referrer=__app")) return null;
    return `/group-assignments/${this.model?.getGroupID() ?? ""}`;
  }

  /** For the site's pages, which call it after they have made a notice. */
  delegateEvents(): this {
    return this;
  }

  dismissAssignmentNotification(): void {
    // Can't be closed while work is being handed in, since the learner has to hear if that fails.
    if (!this.notice?.assignmentTurningIn) this.show(null);
  }

  showTurnInInfo(): void {
    this.change({ isExplained: !this.notice?.isExplained });
  }

  /** For the site's simulations, which know when there is something to turn in. */
  showTurnInButton(isShown: boolean): void {
    const canTurnIn = isShown && /notificationState_Assigned(Due|NotTurnedIn)/.test(this.state);
    if (canTurnIn) this.changeMessageForSimulationView();
    this.change({ canTurnIn });
  }

  changeMessageForSimulationView(): void {
    if (this.state !== "simulations_notificationState_AssignedNotTurnedIn") return;
    this.change({ text: texts[`${this.state}_withTurnIn` as TextId] });
  }
}

const NOTICES = "quick-assignment-notification";

/** Where the notice stands on the site's pages. Beside a lesson that fills its page, a place is made for it. */
function placesOn(referrer?: Referrer): HTMLElement[] {
  if (referrer === "SIMULATIONS") return [];
  if (referrer !== "VIMBO") return elementsOf(`.${NOTICES}`);
  const around = document.getElementById("vimbo")?.parentElement;
  if (!around) return [];
  const known = around.querySelector<HTMLElement>(`:scope > .${NOTICES}`);
  if (known) return [known];
  const place = document.createElement("div");
  place.className = NOTICES;
  around.prepend(place);
  return [place];
}
