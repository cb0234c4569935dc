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
  const { view, place, quiz, settings } = state();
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
  // An address from outside leads nowhere but to pages of ours.
  if (!ep || !returnAddress(ep)) return { referrer: "assignment" };
  // A quiz that was made here has got its name in addresses, until it gets another title.
  const isNamed = place.action === "create" && quiz.testId && quiz.testTitle === settings.title;
  return { referrer: "assignment", ep: withQuiz(ep, isNamed ? quiz.testHandle : settings.title) };
}

/** That of the link that was pressed, or of the one around it. */
function addressAt(target: EventTarget | null | undefined): string {
  const element = target as Element | null | undefined;
  return element?.getAttribute?.("href") || element?.parentElement?.getAttribute("href") || "";
}

/** The page of assignments finds the quiz by its title. */
function withQuiz(ep: string, title: string): string {
  if (!title) return ep;
  const name = encodeURIComponent(title.replaceAll(" ", "-"));
  return `${ep}${ep.includes("?") ? "&" : "?"}quizHandle=${name}`;
}

/** Hands on what the builder and the pages in it need of height. */
export function resize({ height, noPadding, reduceSpace }: ResizeRequest): void {
  if (window === window.top) return;
  try {
    const needed = height && reduceSpace ? height : document.body.offsetHeight;
    window.parent.assessmentFrameListener?.resize?.({ height: needed + (noPadding ? 0 : 100), noPadding });
  } catch {
    // A host of another origin sizes its frame itself.
  }
}
