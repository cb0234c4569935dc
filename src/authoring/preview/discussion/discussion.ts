import type { QuestionInstance } from "../../../assessment/records";
import { getQuestionInstanceEIDs } from "../../../questions/quorvi/ids";
import { loadWidget, widgetOptions } from "../../../questions/quorvi/widget";

/** The id of the element that the widget fills. */
export const PLACE = "quorvi-asmt-preview";

let widget: ReturnType<typeof loadWidget> | undefined;

/** Starts loading at once: the question needn't wait for the discussion, nor the discussion for the question. */
export function expectDiscussion(): void {
  widget = loadWidget();
}

export async function discuss({ encodedIDs }: QuestionInstance, instanceId: string): Promise<void> {
  const Widget = await widget;
  if (!Widget) {
    console.error("The discussion loader Quorvi is missing");
    return;
  }
  globalThis.quorvi?.removeQuorvi();
  globalThis.quorvi = new Widget({
    ...widgetOptions(instanceId, getQuestionInstanceEIDs(encodedIDs), `#${PLACE}`),
    previewMode: true,
    groupID: groupAround(),
  });
}

/** The group whose page frames this one, with a widget of its own. */
function groupAround(): string | number | null {
  try {
    if (window.parent === window) return null;
    const { quorvi } = window.parent as typeof globalThis.window;
    return quorvi?.events.send?.("getGroupID") ?? null;
  } catch {
    return null;
  }
}
