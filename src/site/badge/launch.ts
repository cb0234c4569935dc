import { boostParameters, type PracticeRoute, playerAddress } from "../practice-widget/addresses";
import type { Visitor } from "./standing";

/** The parts of the badge that a tap may mean. */
export type Tapped = "tip" | "memory" | "options" | "assign" | "preview" | "badge";

export function tappedOn(target: Element): Tapped {
  const parts: [selector: string, part: Tapped][] = [
    [".boost-tooltip", "tip"],
    [".boost-overdue, .memory-icon, .memory-boost-section", "memory"],
    [".js-assign-btn", "assign"],
    [".js-preview-btn", "preview"],
    [".redirect-button", "options"],
  ];
  return parts.find(([selector]) => target.closest(selector))?.[1] ?? "badge";
}

export interface LaunchFacts {
  visitor: Visitor;
  isTeacher: boolean;
  /** A signed-in visitor is on a page that members have written. */
  isUserCreated: boolean;
  offersWidget: boolean;
  isNarrow: boolean;
  /** The member has answered all questions of the practice. */
  isUsedUp: boolean;
  /** The concept whose memory boost is due; "" when none is. */
  boostFor: string;
  route: PracticeRoute;
  /** The resource's own page on the site. */
  resourcePage: string;
  /** This page's address, to which the practice leads back. */
  href: string;
}

export type Launch =
  | { to: "nothing" | "tip" | "options" | "assign" | "widget" }
  /** `asksFirst` when the learner would lose their progress and has to agree. */
  | { to: "page"; address: string; asksFirst?: boolean };

/** What a tap on the badge sets off. */
export function launchOf(tapped: Tapped, facts: LaunchFacts): Launch {
  const { isTeacher, visitor, route, boostFor, isUsedUp, href } = facts;
  if (tapped === "options" && isTeacher) return { to: "options" };
  if (tapped === "tip") return { to: "tip" };
  if (tapped === "memory") return { to: "nothing" };
  const hasWidget = !isTeacher && !facts.isUserCreated && facts.offersWidget;
  if (hasWidget && !facts.isNarrow) return { to: "widget" };

  if (isTeacher && tapped !== "preview") return { to: tapped === "assign" ? "assign" : "nothing" };
  if (isTeacher && !route.collection) {
    return { to: "page", address: `${facts.resourcePage}?referrer=practice_badge${route.nextPractice}` };
  }
  if (visitor === "used-up") return { to: "page", address: playerAddress(route, { back: href }) };
  const boost = boostFor && boostParameters(boostFor);
  const address = playerAddress(route, { boost, restarts: isUsedUp, back: href });
  return { to: "page", address, asksFirst: isUsedUp && !boost };
}
