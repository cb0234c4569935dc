import { agreeToRestart } from "../../runtime/address/restart";
import { askBeforeRestart } from "../../runtime/dialogs/restart-question";
import { assign } from "./assign";
import { factsOf } from "./facts";
import { launchOf, tappedOn } from "./launch";
import { toggle } from "./paint";
import type { FoundPractice } from "./practice";
import type { Standing } from "./standing";

interface Shown {
  practice: FoundPractice;
  standing: Standing;
  showWidget(): void;
}

/** Does what a tap on this part of the badge stands for. */
export function follow(event: Event, area: Element, { practice, standing, showWidget }: Shown): void {
  event.preventDefault();
  event.stopPropagation();
  const badge = area.closest<HTMLElement>(".practice-badge");
  const facts = factsOf(practice, standing, badge ?? undefined);
  const launched = launchOf(tappedOn(event.target as Element), facts);
  if (launched.to === "tip") toggle(".tooltip-info", badge ?? area);
  else if (launched.to === "options") toggle(".badge-option-container .js-more-badge-option", document.body);
  else if (launched.to === "widget") showWidget();
  else if (launched.to === "assign") void assign(standing.test, practice.collection);
  else if (launched.to === "page" && launched.asksFirst) leaveToRestart(launched.address);
  else if (launched.to === "page") location.assign(launched.address);
}

function leaveToRestart(address: string): void {
  const close = askBeforeRestart(() => {
    // Closed before leaving, since the browser may show the page again as it was left.
    close();
    agreeToRestart();
    location.assign(address);
  });
}
