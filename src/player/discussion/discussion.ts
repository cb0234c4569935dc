/*
 * Keeps one discussion widget in step with the question on screen. After followQuestions has let a
 * signed-in learner through, each drawn question that is not of a quiz goes to discuss, which
 * looks for the widget's maker until it is there, and makeWidget then replaces the former thread.
 * The pending timer and the global quorvi carry over from one question to the next.
 */
import { ads } from "../../analytics/ads/controller";
import { loadWidget, widgetOptions } from "../../questions/quorvi/widget";
import { ae } from "../../runtime/ae";
import { type DrawnQuestion, events } from "../events";

// A thread for each question that the player draws. Its buttons carry the class `showQuorvi`.

const PLACE = "zembra-quorvi";
/** Milliseconds between two looks for a widget that still loads, and how many of them there are. */
const PAUSE = 500;
/**
 * Counts the looks after the immediate one: 11 pauses of 500 ms, so it gives up after 5.5 seconds.
 */
const LOOKS = 11;

export interface DiscussionPage {
  mobileView: boolean;
  userSignedIn: boolean;
  isPreview: string;
}

/** Opens the discussion of each question that is drawn, for members only. */
export function followQuestions(page: DiscussionPage): void {
  for (const button of document.querySelectorAll(".showQuorvi")) {
    button.classList.toggle("hide", !page.userSignedIn);
  }
  if (!page.userSignedIn || page.isPreview) return;
  loadWidget();
  events.on("renderQuestion", (question) => question.testType !== "quiz" && discuss(question, page));
}

/**
 * Shared by all questions, so that a new one cancels the look still pending for its predecessor,
 * which would otherwise replace the newer thread.
 */
let waiting: ReturnType<typeof setTimeout> | undefined;

function discuss(question: DrawnQuestion, { mobileView }: DiscussionPage): void {
  clearTimeout(waiting);
  const dialog = document.getElementById(mobileView ? "messageViewModalMobile" : "messageViewModal");
  const place = dialog?.querySelector(".modal-content");
  if (!place) return;
  if (!globalThis.ZEMBRAQuorvi && !globalThis.Quorvi) {
    console.error("Quorvi is unavailable");
    return;
  }
  const make = (looksLeft: number) => {
    if (globalThis.ZEMBRAQuorvi) makeWidget(globalThis.ZEMBRAQuorvi, question, place);
    else if (looksLeft > 0) waiting = setTimeout(make, PAUSE, looksLeft - 1);
    else console.log("Quorvi init timeout.");
  };
  make(LOOKS);
  for (const button of document.querySelectorAll(".showQuorvi")) button.classList.remove("disable");
}

function makeWidget(
  Maker: NonNullable<typeof ZEMBRAQuorvi>,
  { questionInstanceID, EIDs }: DrawnQuestion,
  place: Element,
): void {
  // The old widget goes before its element does, and the new element must be in the page before
  // the maker gets its selector.
  globalThis.quorvi?.removeQuorvi();
  document.getElementById(PLACE)?.remove();
  place.appendChild(document.createElement("div")).id = PLACE;
  const widget = new Maker({
    ...widgetOptions(questionInstanceID, EIDs, `#${PLACE}`),
    questionInstanceID,
  });
  globalThis.quorvi = widget;
  widget.events.on("profanityDetected", ({ memberID, content }, { profaneWord }) =>
    ads.logEvent({ memberID, profaneWord, content, source: "ASSESSMENT" }, "VDQ_PROFANITY_FILTER"),
  );
  ae.views.tv?.updatePostCount?.(widget.getPostCount());
}
