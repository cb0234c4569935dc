import { events as attempt } from "../attempt/events";
import { expectFormulas } from "../platform/math";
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

/** Binds what no region's own controls hear, once for the page. */
export function startControls(page: HTMLElement): void {
  // The first question comes too late to say that it has formulas.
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
  // A reload would take away what the learner types or reads.
  const isReading = () => player().screen.page === "container" && player().question.mode !== "";
  onUnsentAnswers(isReading, retrySubmit);
  phone.on("online", retrySubmit);

  followWindow();
  followFingers();
  document.addEventListener("click", closeSkillBubble);
  document.addEventListener("scroll", closeSkillBubble, { passive: true });
  document.addEventListener("keydown", takeKey);
  events.on("renderQuestion", ({ response }) => {
    // Its sheet takes the page's keys, and keeps them.
    if (response.questionTypeName === "arithmetic-interactive") {
      document.removeEventListener("keydown", takeKey);
    }
  });
  // An answer is the learner's own work.
  page.addEventListener("paste", (event) => isAnswerField(event.target) && event.preventDefault());
  hideFooterWhileTyping(page);
  window.addEventListener("beforeunload", askBeforeLeaving);
}

/** Of concepts in mathematics, physics and chemistry. */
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
    // Another flow lies over the question.
    if (!document.body.classList.contains("modal-open")) submitResponseData();
  } else if ((key === "ArrowLeft" || key === "ArrowRight") && !takesText(target) && !event.repeat) {
    if (turnsByKey(player())) turn(PAGES[key]);
  }
}
