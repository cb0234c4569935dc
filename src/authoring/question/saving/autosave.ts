import { whenReleased } from "../../../platform/gestures/release";
import { RequestFailure } from "../../../runtime/requests/fetch-reply";
import { hasContent } from "../../rich-text";
import { isDisputed } from "../../versions/agree";
import { onReturn } from "../../versions/return";
import { firstAnswers } from "../kinds/answers";
import type { Question } from "../state";
import { isOpen, state, update } from "../store";
import { followStored, isUnsaved, type SaveEnd, save, sendLastWords } from "./actions";
import { complaintsAbout } from "./checks";

/** The last save got no answer: it is worth another try. */
let isLost = false;

/**
 * Brings what the author has changed to the service, without publishing it. A published question is never changed
 * into one that couldn't be published: then the page says what is missing.
 */
export async function saveChanges(): Promise<SaveEnd> {
  const { question, error } = state();
  if (!question.questionId && !isBegun(question)) return "nothing";
  if (!question.draft && isUnsaved()) {
    const complaints = complaintsAbout(state());
    update({ complaints });
    if (complaints.length > 0) return "incomplete";
  }
  const end = await save();
  isLost = end instanceof RequestFailure && end.reason === "lost";
  if (end === "saved") forgetMended(error);
  return end;
}

/** A concept, a grade or a type alone isn't worth saving yet. */
const isBegun = ({ stem, solution, answers, variables, hints }: Question): boolean =>
  hasContent(stem) ||
  hasContent(solution) ||
  variables.length > 0 ||
  hints.length > 0 ||
  JSON.stringify(answers) !== JSON.stringify(firstAnswers[answers.type]);

/** Removes the marks of complaints that are mended by now, and an error unless it is a new one. */
function forgetMended(errorBefore: string): void {
  const { complaints, error } = state();
  if (error && error === errorBefore) update({ error: "" });
  if (complaints.length === 0) return;
  const now = complaintsAbout(state());
  update({
    complaints: complaints.filter(({ id, message }) =>
      now.some((complaint) => complaint.id === id && complaint.message === message),
    ),
  });
}

/** Fields in which one types are saved in a pause, or when they are left; all else at once. */
const isWriting = (): boolean =>
  document.activeElement?.matches(
    ":is(.rich-text, textarea, input:not([type=radio], [type=checkbox], .picker *))",
  ) ?? false;

/** Milliseconds without typing after which the question is saved. */
const PAUSE = 2000;

/**
 * A new question is saved from its first letter on. Only the service can give it an id, and without one its last words
 * couldn't be sent while the page is closed: nobody could ask first in whose name they would be stored.
 */
const pauseFor = ({ questionId }: Question): number => (questionId || state().saving.failure ? PAUSE : 0);

let seen: Question | null = null;
let isDue = false;
let pause: ReturnType<typeof setTimeout>;

/** Called with each drawing of the page. */
export function saveAfterChange({ question }: { question: Question }): void {
  if (question === seen) return;
  seen = question;
  clearTimeout(pause);
  if (isWriting()) {
    pause = setTimeout(saveInPause, pauseFor(question));
    return;
  }
  if (isDue) return;
  isDue = true;
  queueMicrotask(() => {
    isDue = false;
    saveIfChanged();
  });
}

const saveIfChanged = () => {
  if (isOpen() && isUnsaved() && !isDisputed()) void saveChanges();
};

/**
 * A published question is only saved by itself while it is complete: authors aren't told what is missing while they
 * write.
 */
const canSaveUnasked = () => state().question.draft || complaintsAbout(state()).length === 0;

const saveInPause = () => {
  if (canSaveUnasked()) saveIfChanged();
};

/** From now on, the page saves by itself. */
export function startSaving(page: HTMLElement): void {
  // What is missing is said above the fields: before the press ends, that would push its target away.
  page.addEventListener("focusout", () => whenReleased(saveIfChanged));
  window.addEventListener("online", saveIfChanged);
  // A phone may end a page that nobody sees, without a word.
  document.addEventListener("visibilitychange", saveIfChanged);
  window.addEventListener("pagehide", () => {
    if (canSaveUnasked()) sendLastWords();
  });
  onReturn(() => void followStored());
  setInterval(() => {
    if (isLost) saveIfChanged();
  }, 30_000);
}
