import { MAKER } from "../../assessment/owner";
import type { SpacedSchedule } from "../../assessment/records";
import { isTeacherOnSite } from "../../assessment/roles";
import { onComeBack } from "../../platform/come-back";
import { latest } from "../../platform/latest";
import { conceptHandle, readConceptHandle } from "../../runtime/address/concept-handle";
import { agreeToRestart } from "../../runtime/address/restart";
import { askBeforeRestart } from "../../runtime/dialogs/restart-question";
import { siteModule } from "../loader";
import { boostParameters, widgetAddress } from "../practice-widget/addresses";
import { loginCheck, offerChanges, practiceWidget } from "../practice-widget/widget";
import type { Collection } from "../requests";
import { assign, assignLibrary } from "./assign";
import { factsOf } from "./facts";
import { launchOf, tappedOn } from "./launch";
import { closeOptions, paintBadge, paintForTeacher, showBadge, toggle } from "./paint";
import { askForStanding, type FoundPractice, findPractice } from "./practice";
import { faceOf, memoryOf, percentOf, type Standing, visitorOf } from "./standing";

interface BadgeOptions {
  encodedId?: string;
  handle?: string;
  collection?: Collection;
  conceptCollectionHandle?: string;
  collectionCreatorID?: number | string;
}

/** Ready parameters of a practice in the widget, from pages that draw their own badge. */
interface WidgetPractice {
  branchHandle: string;
  practiceHandle: string;
  encodedId: string;
  collectionInfo?: string;
  showNextConcept: boolean | string;
  spacedScheduleObject?: SpacedSchedule;
  pointsAndAwards: {
    correctAnswers?: number;
    pointsAndAwards?: { goal?: number };
    questionsCount?: number;
  };
}

/** The badge of a concept's page: how its visitor stands with the practice, and the way into it. */
export function practiceBadge() {
  const widget = practiceWidget({ address: addressInWidget, refreshBadge: () => void draw() });
  let practice: FoundPractice | null = null;
  let standing: Standing | null = null;
  let launches = 0;
  const drawing = latest();

  /** Shows the badge, once it is known what stands on it. */
  async function init({ encodedId, handle, collection, ...options }: BadgeOptions = {}): Promise<void> {
    const collectionCreatorID = options.collectionCreatorID || MAKER;
    const conceptCollectionHandle = collection
      ? conceptHandle(collection.collectionHandle, collection.conceptCollectionAbsoluteHandle)
      : (options.conceptCollectionHandle ?? "");
    if (conceptCollectionHandle) {
      globalThis.js_collection_data ??= {
        collection: {
          handle: readConceptHandle(conceptCollectionHandle).collection,
          creatorID: collectionCreatorID,
          descendantCollection: { handle: conceptCollectionHandle },
        },
      };
    }
    if (!encodedId || !handle) return;
    for (const badge of document.querySelectorAll<HTMLElement>(".practice-badge"))
      Object.assign(badge.dataset, { encodedid: encodedId, handle });
    practice = await findPractice({ encodedId, conceptCollectionHandle, collectionCreatorID });
    if (!(await draw())) return;
    const { visitor, isUserCreated } = factsOf(practice!, standing!);
    if (visitor === "teacher" || isUserCreated) return;
    offerChanges(standing!.test.userLogin ?? false);
    widget.load();
    const turn = "onorientationchange" in window ? "orientationchange" : "resize";
    window.addEventListener(turn, () => widget.arrange(isTeacherOnSite()));
  }

  /** Asks anew. False where there is nothing to show. */
  async function draw(): Promise<boolean> {
    const isLatest = drawing();
    const found = practice && (await askForStanding(practice));
    if (!found) return false;
    // Meanwhile the learner may have practised on, and been asked about anew.
    if (!isLatest()) return standing !== null;
    standing = found;
    const isTeacher = isTeacherOnSite();
    const face = faceOf(standing, visitorOf(standing, isTeacher));
    paintBadge(face, practice!.conceptTitle);
    paintForTeacher(isTeacher);
    showBadge();
    if (face.memory?.isDue) tellOfBoost(practice!.encodedId);
    return true;
  }

  const launch = () => launches++;

  function addressInWidget({ fromBadge }: { fromBadge: boolean }): string {
    const { boostFor, visitor, route } = factsOf(practice!, standing!);
    return widgetAddress(route, {
      isGoalMet: !fromBadge && visitor === "returning" && percentOf(standing!.test) >= 100,
      boost: boostFor && boostParameters(boostFor),
      launch,
    });
  }

  function widgetPracticeUrlUtility(asked: WidgetPractice): string {
    const { correctAnswers, pointsAndAwards, questionsCount } = asked.pointsAndAwards;
    const progress = { correctAnswers, goal: pointsAndAwards?.goal };
    const isDue = memoryOf(asked.spacedScheduleObject)?.isDue;
    if (isDue) tellOfBoost(practice?.encodedId);
    const route = {
      branch: asked.branchHandle,
      handle: asked.practiceHandle.toLowerCase(),
      collection: asked.collectionInfo ?? "",
      nextPractice: `&nextPractice=${asked.showNextConcept}`,
    };
    return widgetAddress(route, {
      isGoalMet: percentOf({ pointsAndAwards: progress, questionsCount }) >= 100,
      boost: isDue ? boostParameters(asked.encodedId) : "",
      launch,
    });
  }

  function take(event: MouseEvent): void {
    const target = event.target as Element;
    const area = target.closest(".practice-badge-container");
    if (!area || !practice || !standing) {
      closeOptions();
      return;
    }
    event.preventDefault();
    event.stopPropagation();
    const badge = area.closest<HTMLElement>(".practice-badge");
    const launched = launchOf(tappedOn(target), factsOf(practice, standing, badge ?? undefined));
    if (launched.to === "tip") toggle(".tooltip-info", badge ?? area);
    else if (launched.to === "options")
      toggle(".badge-option-container .js-more-badge-option", document.body);
    else if (launched.to === "widget") widget.showWidget();
    else if (launched.to === "assign") void assign(standing.test, practice.collection);
    else if (launched.to === "page" && launched.asksFirst) leaveToRestart(launched.address);
    else if (launched.to === "page") location.assign(launched.address);
  }

  document.body.addEventListener("click", take);
  // They may have practised on the page that they come back from.
  onComeBack(draw);
  window.loginCheck = loginCheck;
  // Teachers may ask for the one, and the page for the other.
  for (const module of [assignLibrary(), siteModule("common/utils/concept_coversheet")])
    module.catch(() => {});

  return { init, widgetPracticeUrlUtility };
}

function tellOfBoost(encodedId = ""): void {
  try {
    globalThis._zembra?.logEvent("VDQ_MEMORY_BOOST", {
      memberID: globalThis.ads_userid,
      context_eid: encodedId,
      referrer: "modality_details",
    });
  } catch (error) {
    reportError(error);
  }
}

function leaveToRestart(address: string): void {
  const close = askBeforeRestart(() => {
    // Who comes back may find the page as they left it.
    close();
    agreeToRestart();
    location.assign(address);
  });
}
