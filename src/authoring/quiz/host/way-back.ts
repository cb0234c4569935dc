import { returnAddress } from "../../../runtime/address/return-address";
import type { ResizeRequest } from "../../../runtime/frame/frames";
import { closeQuestions } from "../by-hand/actions";
import { closePreview } from "../preview/actions";
import { state } from "../store";

/** What the host learns when its back control was pressed. */
interface WayBack {
  backHandledInternally?: true;
  preview?: true;
  referrer?: string;
  /** Where the host is to go. */
  ep?: string;
}

export function handleBack(event?: Event): WayBack {
  const { view, place, quiz, isCreatedHere, settings } = state();
  if (view === "preview") {
    closePreview();
    return { backHandledInternally: true };
  }
  if (view === "questions") {
    event?.preventDefault();
    closeQuestions();
    return { preview: true };
  }
  if (place.referrer === "coversheet") return { referrer: "coversheet" };
  if (place.referrer !== "assignment") return {};
  const ep = place.ep || addressAt(event?.target);
  // Addresses from outside may only lead to our own pages.
  if (!ep || !returnAddress(ep)) return { referrer: "assignment" };
  // A quiz that was created here is known by its handle, until its title is changed.
  const isNamed = isCreatedHere && quiz.testTitle === settings.title;
  return { referrer: "assignment", ep: withQuiz(ep, isNamed ? quiz.testHandle : settings.title) };
}

/** The address of the link that was pressed, which may be around the pressed element. */
function addressAt(target: EventTarget | null | undefined): string {
  const element = target as Element | null | undefined;
  return element?.getAttribute?.("href") || element?.parentElement?.getAttribute("href") || "";
}

/** Adds the quiz's title, by which the page of assignments finds the quiz. */
function withQuiz(ep: string, title: string): string {
  if (!title) return ep;
  const name = encodeURIComponent(title.replaceAll(" ", "-"));
  return `${ep}${ep.includes("?") ? "&" : "?"}quizHandle=${name}`;
}

/** Tells the host how high the builder, or a page in it, needs its frame to be. */
export function resize({ height, noPadding, reduceSpace }: ResizeRequest = {}): void {
  if (window === window.top) return;
  try {
    const needed = height && reduceSpace ? height : document.body.offsetHeight;
    window.parent.assessmentFrameListener?.resize?.({ height: needed + (noPadding ? 0 : 100), noPadding });
  } catch {
    // A host of another origin sizes its frame itself.
  }
}
