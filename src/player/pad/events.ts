import { appFields } from "../../analytics/ads/service";
import { recordEvent } from "../../analytics/record-event";
import type { DrawnQuestion } from "../events";
import { player } from "../store";
import { contextEID } from "./state";

type Pick = {
  eventType: "VDQ_SCRATCHPAD_TOOL_PICK";
  payload: Record<string, unknown>;
};

let question: DrawnQuestion | undefined;
/** When the learner opened the pad; null while it is closed. */
let openedAt: number | null = null;
let picks: Pick[] = [];

export function concernQuestion(drawn: DrawnQuestion): void {
  question = drawn;
}

export function startTime(): void {
  openedAt = Date.now();
}

/** Notes the tool that was clicked; all of them are sent together when the pad closes. */
export function notePick(event: Event): void {
  const tool = event.target instanceof Element && event.target.closest<HTMLElement>(".tool");
  const name = tool && nameOf(tool);
  if (!name) return;
  picks.push({
    eventType: "VDQ_SCRATCHPAD_TOOL_PICK",
    payload: {
      tool: name,
      ...(name === "pen" && { type: tool.dataset.stroke }),
      ...occasion(),
      memberID: globalThis.ads_userid,
      ...appFields(),
    },
  });
}

function nameOf(tool: HTMLElement): string | undefined {
  if (tool.dataset.stroke) return "pen";
  const names = { "js-paintbucket": "colorpicker", "js-eraser": "eraser", "js-trashcan": "delete" };
  return Object.entries(names).find(([mark]) => tool.classList.contains(mark))?.[1];
}

/** Tells how long the pad was open, and what was used. */
export function reportUse(): void {
  if (openedAt !== null && question) {
    const timespent = (Date.now() - openedAt) / 1000;
    recordEvent("VDQ_SCRATCHPAD_TIMESPENT", { timespent, ...occasion(), ...appFields() });
  }
  openedAt = null;
  if (picks.length > 0) recordEvent(picks);
  picks = [];
}

const occasion = () => ({
  context_eid: contextEID(question?.EIDs.allEIDs ?? ""),
  questionInstanceID: question?.questionInstanceID,
  testType: player().run.isGuidedPractice ? "guided practice" : question?.testType,
});
