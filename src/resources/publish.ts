/*
 * Offers the panels around a practice to page scripts, as members of `ae` and as the globals
 * `coversheet` and `tibs`. The objects here find the container, translate the callers' setting
 * names and pass the work on to the functions that load and draw. Where one container is expected,
 * the first element found is used. None of it can be reached through these names before
 * `publishResources` has run.
 */
import { scoreRing } from "../components/ring";
import { placeIn } from "../platform/markup/place";
import type { ModalityEmbedRequest } from "../runtime/address/resources";
import { ae } from "../runtime/ae";
import { type Elements, elementsOf } from "../runtime/elements-of";
import { isFromPlatform } from "../runtime/launch";
import { log } from "../runtime/log";
import { getModalityClassName, getModalityIcon, getModalityType } from "./kinds";
import { showMoreOptions } from "./more/actions";
import { resizeRecommendations, showRecommended } from "./panel";
import { renderPauseModality } from "./pause/diagnostic";
import { showRelated } from "./related/actions";
import { showStandards } from "./standards/actions";
import { showTurnIn, type TurnInSettings } from "./turn-in/actions";

interface RecommendationSettings {
  container?: Elements;
  encodedID?: string;
  /** Id of the attempt or the test. */
  instanceID?: string;
  scoreLevel?: number;
  titleMessage?: string;
  openModalityInModal?: boolean;
  /** Shows smaller tiles, for a learner whose practice is paused. */
  pauseModality?: boolean;
  onClickHandler?(request: ModalityEmbedRequest): void;
  afterRenderCallBack?(): void;
}

const recommendation = {
  init(settings: RecommendationSettings): false | undefined {
    const { encodedID, instanceID } = settings;
    const [container] = elementsOf(settings.container);
    // An empty id counts as missing, too. False tells the caller that nothing was requested and no
    // callback will run.
    if (!container || !encodedID || !instanceID) {
      log("Can't render recommendations!!!. Not enough parameters");
      return false;
    }
    showRecommended(container, {
      encodedID,
      instanceID,
      scoreLevel: settings.scoreLevel,
      title: settings.titleMessage,
      isPause: settings.pauseModality,
      inModal: settings.openModalityInModal,
      open: settings.onClickHandler,
      drawn: settings.afterRenderCallBack,
    });
    // Returned before the reply has come. `afterRenderCallBack` tells when a request has ended,
    // and runs again after a repeated one.
    return undefined;
  },
  resizeRecommendations,
  renderPauseModality,
};

interface RelatedSettings {
  container?: Elements;
  encodedIDs?: string | string[];
  onlyLink?: boolean;
  openNewTab?: boolean;
  isStudent?: boolean;
  /** Hears of the concept's topic. */
  callback?(encodedID: string): void;
  afterRenderCallBack?(): void;
}

const modality = {
  init(settings: RelatedSettings): false | undefined {
    const { encodedIDs, callback, afterRenderCallBack } = settings;
    // Without a container the links go to the end of the choice, the page's body, whereas
    // `recommendation.init` refuses such a call.
    const [container = document.body] = elementsOf(settings.container);
    // Covers a missing value, an empty string and an empty array.
    if (!encodedIDs?.length) {
      // Takes the links to the last concept away.
      placeIn(container);
      return false;
    }
    // `String` joins an array with commas: ["A", "B"] becomes "A,B", the form that `showRelated`
    // takes.
    showRelated(container, {
      encodedIDs: String(encodedIDs),
      isStudent: settings.isStudent ?? false,
      onlyLink: settings.onlyLink ?? false,
      inNewWindow: settings.openNewTab ?? false,
    }).then((related) => {
      // A failed request gives null here, so `callback` is skipped while `afterRenderCallBack`
      // still runs.
      if (related?.topic) callback?.(related.topic);
      afterRenderCallBack?.();
    });
    return undefined;
  },
  getModalityType,
  getModalityClassName,
  getModalityIcon,
};

interface CoverSheetRecommendations extends RecommendationSettings {
  testID: string;
  testScoreID?: string;
  /** The context of the learning platform that launched the page. */
  context?: string;
}
/**
 * The page spells three of the settings in its own way, so they are taken out of the type and
 * declared again under those names.
 */
interface CoverSheetOptions
  extends Omit<Parameters<typeof showMoreOptions>[1], "encodedID" | "artifactID" | "isSignedIn"> {
  encodedId: string;
  artifactId: string;
  loggedInFlag: boolean;
}

/** What stands around a practice on its page. */
const coversheet = {
  renderRecommendations({ testID, testScoreID, context = "", ...settings }: CoverSheetRecommendations): void {
    // A launch from a learning platform opens resources in a dialog whatever the setting says.
    const openModalityInModal = isFromPlatform({ context }) || settings.openModalityInModal;
    // The spread comes first, so the values below win over any of the same name in the settings.
    // An empty `testScoreID` falls back to `testID`.
    recommendation.init({
      ...settings,
      instanceID: testScoreID || testID,
      scoreLevel: 0,
      openModalityInModal,
    });
  },
  renderProgressBar(element: Elements, percent: number): void {
    // Draws a ring in each matching place inside the given elements. An element that is itself a
    // `.pie-container` isn't matched, as the search covers descendants.
    for (const around of elementsOf(element))
      for (const place of around.querySelectorAll<HTMLElement>(".pie-container"))
        placeIn(place)(scoreRing(percent));
  },
  addStandards({
    container,
    ...settings
  }: {
    encodedID: string;
    testTitle: string;
    container: Elements;
  }): void {
    const [section] = elementsOf(container);
    // A section without a place of its own for standards is used as a whole. Without a section
    // nothing happens.
    const place = section?.querySelector<HTMLElement>(".standards-container") ?? section;
    if (place) void showStandards(place, settings);
  },
  renderMoreOptions({ encodedId, artifactId, loggedInFlag, ...settings }: CoverSheetOptions): void {
    // The page may have several such places or none, and each gets its own menu.
    for (const place of document.querySelectorAll<HTMLElement>(".more-detail-option")) {
      showMoreOptions(place, {
        ...settings,
        encodedID: encodedId,
        artifactID: artifactId,
        isSignedIn: loggedInFlag,
      });
    }
  },
};

interface TibsSettings extends TurnInSettings {
  container?: Elements;
  /** Hears that there is something to turn in. */
  success?(): void;
}

const tibs = {
  async init({ container, success, ...settings }: TibsSettings): Promise<void> {
    const [place] = elementsOf(container);
    // `success` waits for `showTurnIn` and runs only if that gives a true value.
    if (!place) log("container is missing!!!");
    else if (await showTurnIn(place, settings)) success?.();
  },
};

/** Publishes what pages show around a practice. */
export function publishResources(): void {
  // `Object.assign` adds to `ae` and leaves its other members as they are.
  Object.assign(ae, { recommendation, modality });
  Object.assign(globalThis, { coversheet, tibs });
}

/**
 * Optional, because these members are unset until `publishResources` has run.
 */
declare module "../runtime/ae" {
  interface Namespace {
    recommendation?: typeof recommendation;
    modality?: typeof modality;
  }
}
/**
 * Named outside the global block, where `typeof coversheet` would refer to the global variable
 * being declared instead of the object above.
 */
type CoverSheet = typeof coversheet;
type Tibs = typeof tibs;
declare global {
  // `var` makes the name a property of `globalThis` for the compiler, which `let` and `const`
  // don't do.
  var coversheet: CoverSheet | undefined;
  var tibs: Tibs | undefined;
}
