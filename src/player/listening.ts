import { events as attempt } from "../attempt/events";
import { expectFormulas } from "../platform/formulas/math";
import { phone } from "../platform/phone";
import { onUnsentAnswers } from "../runtime/requests/unsent-answers";
import { askBeforeLeaving } from "./controls/leave-warning";
import { turnsByKey } from "./controls/rules";
import { hideFooterWhileTyping, isAnswerField, takesText } from "./controls/typing";
import { followWindow } from "./controls/window";
import { events } from "./events";
import { followFingers } from "./question/quick-taps";
import { retrySubmit } from "./question/retry";
import { submitResponseData } from "./question/taps";
import { warmUp, warmUpHelp } from "./question/warm-up";
import { player, update } from "./store";
import { turn } from "./turning";
import { expectReport } from "./ways-out";
import "./controls/controls.css";

/** Binds what is heard on the whole page, and not by one region. */
export function startControls(page: HTMLElement): void {
  // Formulas are expected already now, so that they needn't be waited for with the first question.
  events.on("initTest", () => hasFormulas(player().run.contextEIDs) && expectFormulas());
  events.on("question.fetchStart", () => update({ question: { isFetching: true, isOffline: false } }));
  events.on("question.fetchComplete", () => {
    update({ question: { isFetching: false } });
    const { nextQuestionResponse } = player().attempt;
    if (nextQuestionResponse) warmUp(nextQuestionResponse);
  });
  events.on("renderQuestion", warmUpHelp);
  attempt.on("submitTest", () => {
    events.trigger("closeScratchpad");
    expectReport();
  });
  // Keeps the page from loading again while the learner reads or types.
  const isReading = () => {
    const { screen, question, voice } = player();
    return voice.walkthrough || (screen.page === "container" && question.mode !== "");
  };
  onUnsentAnswers(isReading, retrySubmit);
  phone.on("online", retrySubmit);

  followWindow();
  followFingers();
  document.addEventListener("click", closeSkillBubble);
  document.addEventListener("scroll", closeSkillBubble, { passive: true });
  document.addEventListener("keydown", takeKey);
  // Answers can't be pasted, since they are to be the learner's own work.
  page.addEventListener("paste", (event) => isAnswerField(event.target) && event.preventDefault());
  hideFooterWhileTyping(page);
  window.addEventListener("beforeunload", askBeforeLeaving);
}

/** Whether the concepts belong to mathematics, physics or chemistry. */
const hasFormulas = (concepts: string): boolean => /\b(MAT|PHY|CHE)\b/.test(concepts);

/** The bubble that explains the skill level goes as soon as the learner turns to something else. */
function closeSkillBubble({ target, isTrusted }: Event): void {
  if (!isTrusted || !player().progress.explainsSkill) return;
  if (target instanceof Element && target.closest("#speechBubble")) return;
  update({ progress: { explainsSkill: false } });
}

const PAGES = { ArrowLeft: "previous", ArrowRight: "next" } as const;

/** Enter in an answer's field sends it; the arrows turn the questions of a quiz. */
function takeKey(event: KeyboardEvent): void {
  const { key, target } = event;
  if (event.defaultPrevented || event.ctrlKey || event.altKey || event.metaKey) return;
  if (key === "Enter" && isAnswerField(target)) {
    event.preventDefault();
    // Not while a short quiz lies over the question.
    if (!document.body.classList.contains("modal-open")) submitResponseData();
  } else if ((key === "ArrowLeft" || key === "ArrowRight") && !takesText(target) && !event.repeat) {
    if (turnsByKey(player())) turn(PAGES[key]);
  }
}
