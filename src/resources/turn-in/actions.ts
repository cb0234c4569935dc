import { memberHere } from "../../assessment/member";
import { sendAs } from "../../assessment/member/same-member";
import { getBestScores, turnInScore } from "../../assessment/platforms";
import { arrangeDialogs } from "../../components/dialog";
import { outcomeOf } from "../../components/outcome";
import { getAssignedGroups } from "../../content/turn-in";
import { placeIn } from "../../platform/markup/place";
import { store } from "../../platform/store";
import { gup } from "../../runtime/address/addresses";
import {
  assignedID,
  bestScoreOf,
  classesOf,
  isAllTurnedIn,
  isCourse,
  isGoodScore,
  type Launch,
  reportAddress,
  type TurnInState,
} from "./state";
import { turnInPanel } from "./view";

export interface TurnInSettings extends Launch {
  /** Tells of each class, above the button. */
  showHeader?: boolean;
  tryAgainHandler?(): void;
}

/** Milliseconds for which the good news stays. */
const GOOD_NEWS = 5000;

/**
 * Lets a student hand the best score on to the classes of the learning platform that opened the page. False where
 * there is nothing to hand in, or nobody to take it: the container stays empty.
 */
export async function showTurnIn(container: HTMLElement, settings: TurnInSettings): Promise<boolean> {
  const show = placeIn(container);
  const found = await load(settings);
  if (!found) return false;
  const { state, update, start } = store<TurnInState>(found);

  const ask = () =>
    update({ dialog: isGoodScore(state().best) ? "edModoConfirmModal" : "edModoLowScoreModal" });

  const actions = {
    async open() {
      const { step, isOpening } = state();
      if (isOpening) return;
      if (step === "sending") {
        ask();
        return;
      }
      // The learner may have done better since, on another device.
      update({ isOpening: true });
      const scores = await outcomeOf(bestScores(settings));
      update({ isOpening: false });
      if ("failure" in scores) {
        update({ failure: scores.failure, dialog: "edmodoErrorModal" });
        return;
      }
      const { best, attempts } = state();
      const { testScores = [] } = scores.payload;
      update({ best: bestScoreOf(scores.payload) ?? best, attempts: [...attempts, ...testScores] });
      const classes = classesOf(state());
      // Several groups may stand for one course, so all of them are chosen.
      const isChosen = classes.length === 1 || isAllTurnedIn(classes) || isCourse(settings);
      const chosen = isChosen ? classes.map(({ groupId }) => groupId) : [];
      update({ step: "asking", chosen, isClassMissing: false });
      ask();
    },
    close: () => update({ dialog: null }),
    choose: (chosen: string[]) => update({ chosen, isClassMissing: false }),
    practise: settings.tryAgainHandler,
    async turnIn() {
      const { step, chosen, best, launch } = state();
      if (step === "sending") return;
      if (chosen.length === 0) {
        update({ isClassMissing: true });
        return;
      }
      update({ step: "sending" });
      const member = await memberHere();
      const { appName, appID = "", launch_key = "" } = launch;
      const ended = await outcomeOf(
        sendAs(member, () =>
          turnInScore(best.testScoreID, {
            appName,
            appID,
            launchKey: launch_key,
            groupIDs: chosen.join(","),
            lmsAppUrl: reportAddress(launch, best.testScoreID, location.origin),
          }),
        ),
      );
      if ("failure" in ended) {
        update({ step: "asking", failure: ended.failure, dialog: "edmodoErrorModal" });
        return;
      }
      const { testScore } = ended.payload;
      update({ step: "turned in", attempts: [...state().attempts, ...(testScore ? [testScore] : [])] });
      setTimeout(() => state().step === "turned in" && update({ dialog: null }), GOOD_NEWS);
    },
  };
  start((state) => {
    show(turnInPanel(state, settings.showHeader ?? false, actions));
    arrangeDialogs(container);
  });
  return true;
}

const bestScores = ({ testId, appName }: Launch) => getBestScores(testId, appName, collectionHere());

async function load(launch: Launch): Promise<TurnInState | null> {
  const id = assignedID(launch);
  if (!launch.testId || !launch.appName || !launch.conceptEid || !id) return null;
  const member = await memberHere();
  if (!member?.roles || member.roles.includes("teacher")) return null;
  const { appName, appID = "", launch_key = "" } = launch;
  const [found, scores] = await Promise.all([
    outcomeOf(getAssignedGroups(id, { appName, appID, launchKey: launch_key })),
    outcomeOf(bestScores(launch)),
  ]);
  if ("failure" in found || "failure" in scores) return null;
  const { groups = [] } = found.payload;
  const { testScores: attempts = [] } = scores.payload;
  const best = bestScoreOf(scores.payload);
  if (!best || classesOf({ launch, groups, attempts }).length === 0) return null;
  return {
    launch,
    groups,
    attempts,
    best,
    dialog: null,
    isOpening: false,
    step: "asking",
    chosen: [],
    isClassMissing: false,
    failure: null,
  };
}

function collectionHere(): Record<string, string> {
  const collectionHandle = gup("collectionHandle");
  return collectionHandle
    ? {
        collectionHandle,
        collectionCreatorID: gup("collectionCreatorID"),
        conceptCollectionHandle: gup("conceptCollectionHandle"),
      }
    : {};
}
