import { MAKER } from "../../assessment/owner";
import type { SpacedSchedule } from "../../assessment/records";
import { isTeacherOnSite } from "../../assessment/roles";
import { onComeBack } from "../../platform/come-back";
import { conceptHandle, readConceptHandle } from "../../runtime/address/concept-handle";
import { askBeforeRestart } from "../../runtime/dialogs/restart-question";
import { siteModule } from "../loader";
import {
  boostParameters,
  collectionParameters,
  type PracticeRoute,
  widgetAddress,
} from "../practice-widget/addresses";
import { isNarrow, loginCheck, offerChanges, practiceWidget } from "../practice-widget/widget";
import { ask, type Collection } from "../requests";
import { type LaunchFacts, launchOf, tappedOn } from "./launch";
import { closeOptions, paintBadge, paintForTeacher, showBadge, toggle } from "./paint";
import { type FoundPractice, findPractice, permaOf } from "./practice";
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
  // A book has an order of its own.
  const nextPractice = location.pathname.includes("book") ? "&nextPractice=false" : "";
  const widget = practiceWidget({ address: addressInWidget, refreshBadge: () => void draw() });
  let practice: FoundPractice | null = null;
  let standing: Standing | null = null;
  let launches = 0;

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
    const { visitor, isUserCreated } = facts();
    if (visitor === "teacher" || isUserCreated) return;
    offerChanges(standing!.test.userLogin ?? false);
    widget.load();
    const turn = "onorientationchange" in window ? "orientationchange" : "resize";
    window.addEventListener(turn, () => widget.arrange(isTeacherOnSite()));
  }

  /** Asks anew. False where there is nothing to show. */
  async function draw(): Promise<boolean> {
    if (!practice) return false;
    const collection = practice.collection?.collectionHandle;
    const reply = await ask<Partial<Standing>>(
      `/assessment/api/get/info/test/${permaOf(practice.resource)}?adaptive=true&checkFreeAttempts=True&checkUserLogin=true&spacedSchedule=True${
        collection ? `&collectionHandle=${collection}` : ""
      }`,
      { afresh: true },
    );
    if (!reply?.response?.test) return false;
    standing = reply.response as Standing;
    const isTeacher = isTeacherOnSite();
    const face = faceOf(standing, visitorOf(standing, isTeacher));
    paintBadge(face, practice.conceptTitle);
    paintForTeacher(isTeacher);
    showBadge();
    if (face.memory?.isDue) tellOfBoost();
    return true;
  }

  function facts(area?: Element): LaunchFacts {
    const { resource } = practice!;
    const { test, spacedSchedule } = standing!;
    const isTeacher = isTeacherOnSite();
    const visitor = visitorOf(standing!, isTeacher);
    const isMember = visitor === "returning" || visitor === "new";
    const isDue = visitor === "returning" && memoryOf(spacedSchedule)?.isDue;
    const badge = area?.closest<HTMLElement>(".practice-badge") ?? document.querySelector(".practice-badge");
    const route = routeOf(practice!);
    return {
      visitor,
      isTeacher,
      isUserCreated: isMember && (globalThis.artifact_breadcrumbs?.some(({ realm }) => realm) ?? false),
      offersWidget: globalThis.isPracticeWidgetView ?? false,
      isNarrow: isNarrow(),
      isUsedUp: visitor === "returning" && test.availableQuestionsCount === 0,
      boostFor: isDue ? (badge?.dataset.encodedid ?? "") : "",
      route,
      resourcePage: `/${route.branch}/${resource.domain.handle}/${resource.perma.replace(/^\//, "")}`,
      href: location.href,
    };
  }

  const routeOf = ({ resource, collection }: FoundPractice): PracticeRoute => ({
    branch: resource.domain.branchInfo?.handle.toLowerCase() ?? "",
    handle: resource.handle,
    collection: collectionParameters(collection),
    nextPractice,
  });

  const launch = () => launches++;

  function addressInWidget({ fromBadge }: { fromBadge: boolean }): string {
    const { boostFor, visitor, route } = facts();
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
    if (isDue) tellOfBoost();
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

  function tellOfBoost(): void {
    try {
      globalThis._zembra?.logEvent("VDQ_MEMORY_BOOST", {
        memberID: globalThis.ads_userid,
        context_eid: practice?.encodedId ?? "",
        referrer: "modality_details",
      });
    } catch (error) {
      reportError(error);
    }
  }

  function take(event: MouseEvent): void {
    const target = event.target as Element;
    const area = target.closest(".practice-badge-container");
    if (!area || !standing) {
      closeOptions();
      return;
    }
    event.preventDefault();
    event.stopPropagation();
    const launched = launchOf(tappedOn(target), facts(area));
    if (launched.to === "tip") toggle(".tooltip-info", area.closest(".practice-badge") ?? area);
    else if (launched.to === "options")
      toggle(".badge-option-container .js-more-badge-option", document.body);
    else if (launched.to === "widget") widget.showWidget();
    else if (launched.to === "assign") void assign();
    else if (launched.to === "page" && launched.asksFirst) leaveToRestart(launched.address);
    else if (launched.to === "page") location.assign(launched.address);
  }

  /** Gives the practice to a class. */
  async function assign(): Promise<void> {
    if (globalThis.zembra_signed_in === false) {
      globalThis.vbdweb?.alertToSignin?.();
      return;
    }
    const { title, artifactID } = standing!.test;
    const { collection } = practice!;
    const isPlaced = collection?.collectionCreatorID && !globalThis.artifact_json?.collections?.length;
    const library = await siteModule<AssignLibrary>(ASSIGN_LIBRARY);
    library.init({ title, artifactID, ...(isPlaced && { collectionData: collection }) });
  }

  document.body.addEventListener("click", take);
  // They may have practised on the page that they come back from.
  onComeBack(draw);
  window.loginCheck = loginCheck;
  // Teachers may ask for the one, and the page for the other.
  for (const name of [ASSIGN_LIBRARY, "common/utils/concept_coversheet"]) siteModule(name).catch(() => {});

  return { init, widgetPracticeUrlUtility };
}

const ASSIGN_LIBRARY = "modalityAssign/modality.assign.lib";

interface AssignLibrary {
  init(resource: { title?: string; artifactID?: string | number; collectionData?: Collection }): void;
}

function leaveToRestart(address: string): void {
  const close = askBeforeRestart(() => {
    // Who comes back may find the page as they left it.
    close();
    location.assign(address);
  });
}

declare global {
  // Of the concept's page, as the site makes it.
  var artifact_breadcrumbs: { realm?: string }[] | undefined;
  var artifact_json: { collections?: unknown[] } | undefined;
  var zembra_signed_in: boolean | undefined;
}
