import "../host/page.css";
import { readEvalData } from "../../assessment/grading/eval-data";
import { store } from "../../platform/store";
import { addTryAnother, isTryAnother } from "../host/address";
import { logAdsEvent, type QuestionRecord } from "../host/analytics";
import { carryHints, takeHints } from "../host/carried-hints";
import { hearKeys } from "../host/keys";
import { lifetimeOf } from "../host/lifetime";
import { fillHostPage, markPage, sizeFrames, tellHeight, vorbundAdjustments } from "../host/pages";
import { isPhone } from "../host/phone";
import { currentConcept, getTestType, handInExercise, player, skip } from "../host/player";
import { findSurroundings, getTopmostZembraWindow, isEmbeddedInExternalEnvironment } from "../host/windows";
import { readProblem } from "../problem";
import type { Sheet } from "../sheet/sheet";
import { freshHints, type Hints } from "../sheet/tips-catalogue";
import { begin, checkIt, hideTip, press, tap } from "../working";
import { drawer } from "./drawing";
import { firstWidget, isFinished, type Widget } from "./state";
import type { Actions } from "./view";

/**
 * The exercise in long-hand arithmetic, for one question. Its host calls `createContainers` and then
 * `processResponse`. Whatever it binds to the page goes when its element leaves the page.
 */
export function arithmeticWidget() {
  const surroundings = findSurroundings();
  const { embeddedInReadModality } = surroundings;
  const testType = getTestType();
  // A memory boost waits for the answer, too: with another problem in its place, it would never go on.
  const inPractice = ["practice", "quiz", "spaced practice", "spacedPractice"].includes(testType);
  const tryAnother = isTryAnother(location.href);
  const encodedIds = currentConcept();
  const landscape = getTopmostZembraWindow().matchMedia("(orientation: landscape)");

  let question: QuestionRecord | null = null;
  let hints: Hints = freshHints(false);
  const { state, update, start } = store<Widget>(firstWidget);
  /** It began on a phone that lay on its side, and waits. */
  let loadedInLandScape = false;
  let isFitted = false;
  let focusPoll: ReturnType<typeof setInterval> | undefined;

  if (embeddedInReadModality) vorbundAdjustments();

  function log(kind: "INTERACT" | "FEEDBACK", fields: object): void {
    if (!question) return;
    const { phone, assisted, sheet } = state();
    const questionType = sheet?.questionType ?? "add";
    logAdsEvent(kind, fields, {
      question,
      questionType,
      testType,
      assisted,
      phone,
      encodedIds,
      ...surroundings,
    });
  }
  const logClick = (elementID: string) => log("INTERACT", { elementID, interactionType: "click" });

  /** Takes what the learner's step has made of the sheet. */
  function work(sheet: Sheet): void {
    update({ sheet });
    for (const { kind, ...fields } of sheet.events) log(kind, fields);
  }

  function createContainers(): void {
    const element = document.getElementById("arithmetic-interactive");
    if (!element) return;
    const gone = lifetimeOf(element);
    gone.addEventListener("abort", stopFocusListener);
    const root = document.createElement("div");
    element.replaceChildren(root);

    const phone = isPhone();
    gone.addEventListener(
      "abort",
      markPage({ phone, assisted: !inPractice, embedded: embeddedInReadModality }),
    );
    hints = takeHints(tryAnother, phone);
    if (phone) {
      watchOrientation(gone);
      document.addEventListener("scroll", followScroll, { passive: true, signal: gone });
    }
    hearKeys({ element, takesKeys: () => openSheet() !== null, keyFunction, signal: gone });
    start(drawer(root, actions), {
      ...firstWidget,
      phone,
      assisted: !inPractice,
      hasHeader: phone ? embeddedInReadModality : !inPractice,
      isLandscape: loadedInLandScape,
    });
  }

  function watchOrientation(gone: AbortSignal): void {
    gone.addEventListener("abort", fillHostPage(surroundings));
    if (isEmbeddedInExternalEnvironment()) return;
    loadedInLandScape = landscape.matches;
    landscape.addEventListener("change", checkOrientation, { signal: gone });
  }

  function followScroll(): void {
    const message = document.getElementById("messageContainer")?.getBoundingClientRect().bottom ?? 0;
    const margin = document.getElementById("0,0")?.getBoundingClientRect().bottom ?? message;
    const isScrolled = margin < message;
    if (isScrolled !== state().isScrolled) update({ isScrolled });
  }

  function checkOrientation(): void {
    const isLandscape = landscape.matches;
    const interactionType = `switched to ${isLandscape ? "landscape" : "portrait"} orientation`;
    log("INTERACT", { elementID: "pause", interactionType });
    update({ isLandscape });
    if (isLandscape || !loadedInLandScape) return;
    loadedInLandScape = false;
    // A running practice would lose what it has not sent yet.
    if (player()) renderQuestion();
    else location.reload();
  }

  function processResponse(record: QuestionRecord): void {
    // Hosts may use their record again, for the next question.
    question = { ...record };
    if (!loadedInLandScape) renderQuestion();
  }

  function renderQuestion(): void {
    const problem = readProblem(readVariables(question));
    const { phone, assisted, hasHeader, sheet: last } = state();
    const sheet = problem && begin(problem, { assisted, phone, hints });
    // The introduction comes with the first drawing alone.
    const showsCard = sheet !== null && last === null && hasHeader && !tryAnother;
    update({ sheet, isMissing: !sheet, showsCard, isHandedIn: false });
    if (!showsCard) showKeyboard();
    else if (embeddedInReadModality) sizeFrames(340);
  }

  /** The learner can begin: the frames around get the height that this takes. */
  function showKeyboard(): void {
    if (!embeddedInReadModality) return;
    startFocusListener();
    // On a phone it leaves room for the keyboard, which lies over its foot.
    const height = document.getElementById("arithmetic-interactive")?.offsetHeight ?? 0;
    if (!tryAnother && !isFitted && sizeFrames(height)) isFitted = true;
    else tellHeight(height);
  }

  /** Someone who reads on beside the problem is asked to come back to it. */
  function startFocusListener(): void {
    stopFocusListener();
    focusPoll = setInterval(checkForFocus, 1000);
  }

  function stopFocusListener(): void {
    clearInterval(focusPoll);
  }

  function checkForFocus(): void {
    const { pausedState, sheet } = state();
    if (document.hasFocus() || pausedState || !sheet) return;
    stopFocusListener();
    update({ pausedState: true, sheet: hideTip(sheet) });
    log("INTERACT", { elementID: "pause", interactionType: "focus lost" });
  }

  /** The sheet, while the learner can write in it. */
  function openSheet(): Sheet | null {
    const { sheet, pausedState, showsCard, isLandscape } = state();
    return pausedState || showsCard || isLandscape || isFinished(state()) ? null : sheet;
  }

  function keyFunction(code: number): void {
    const sheet = openSheet();
    if (sheet) work(press(sheet, code));
  }

  const actions: Actions = {
    keyFunction,
    setFocus(row, col) {
      const sheet = openSheet();
      if (sheet) work(tap(sheet, row, col));
    },
    restartQuestion() {
      const { pausedState, sheet } = state();
      if (pausedState) return;
      logClick("restart");
      if (sheet) hints = sheet.hints;
      document.getElementById("messageContainer")?.scrollIntoView({ block: "nearest" });
      renderQuestion();
    },
    arithmeticInteractiveCheckIt() {
      const sheet = openSheet();
      if (!sheet) return;
      logClick("checkit");
      work(checkIt(sheet));
    },
    arithmeticInteractiveResponse() {
      if (state().isHandedIn) return;
      logClick("next");
      update({ isHandedIn: true });
      if (state().isMissing) skip();
      else handInExercise(testType);
    },
    arithmeticInteractiveTryAnother() {
      logClick("tryanother");
      carryHints(state().sheet?.hints ?? hints);
      const another = addTryAnother(location.href);
      // With a fragment, the same address again would load nothing.
      if (another === location.href) location.reload();
      else location.href = another;
    },
    arithmeticInteractiveResume() {
      update({ pausedState: false });
      logClick("resume");
      startFocusListener();
    },
    hideCentralTip() {
      logClick("tryit");
      update({ showsCard: false });
      showKeyboard();
    },
  };

  return {
    createContainers,
    processResponse,
    renderQuestion,
    checkForFocus,
    hideTip() {
      const { sheet } = state();
      if (sheet) update({ sheet: hideTip(sheet) });
    },
    /** The answer could not be handed in: NEXT does it again. */
    release: () => update({ isHandedIn: false }),
    ...actions,
  };
}

/** In the player the evaluation data come enciphered. */
function readVariables(question: QuestionRecord | null) {
  const given = question?.evalData;
  const data = typeof given === "string" ? readEvalData(given) : given;
  return data?.instance?.questionVariableVaules;
}
