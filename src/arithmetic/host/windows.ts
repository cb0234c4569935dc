import { reachable } from "../../platform/windows";

/** Where the widget runs, as far as other windows let it see. */

/** The outermost window of our own host; what lies beyond belongs to others. */
export function getTopmostZembraWindow(): Window {
  let candidate: Window = window;
  try {
    for (let next = window.parent, steps = 0; steps < 5; steps++) {
      const isOurs = next.location.host === window.location.host;
      if (!isOurs || next.location.href === candidate.location.href) break;
      candidate = next;
      next = next.parent;
    }
  } catch {
    // A window of another host ends the walk.
  }
  return candidate;
}

export function isEmbeddedInExternalEnvironment(): boolean {
  return getTopmostZembraWindow() === window && window.parent !== window;
}

/** The frame that holds the window around the widget's own. */
export function getParentFrame(): HTMLElement | null {
  try {
    return window.parent.frameElement as HTMLElement | null;
  } catch {
    return null;
  }
}

/** The document around the widget's frame; its own when nothing frames it. */
export const getParentDocument = (): Document | null => reachable(window.parent)?.document ?? null;

export interface Surroundings {
  /** A page of another host, or our textbook reader, shows the widget between its texts. */
  embeddedInReadModality: boolean;
  /** Neither embedded nor in the web site's frame for assessments. */
  standalone: boolean;
}

export function findSurroundings(): Surroundings {
  const around = getParentDocument();
  const isInSiteFrame = Boolean(around?.getElementById("assessmentFrame"));
  return {
    embeddedInReadModality: isEmbeddedInExternalEnvironment() || (isInSiteFrame && getParentFrame() !== null),
    standalone: around !== null && !isInSiteFrame,
  };
}
