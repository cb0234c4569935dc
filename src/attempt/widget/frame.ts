import { onElementHeightChange } from "../../runtime/elements";

declare global {
  /** The player's page already follows its height, so that the host's frame fits it. */
  var checkForWidgetStyle: boolean | undefined;
}

/** The frame of the host page's practice widget, while that is shown in place. */
function widgetFrame(): HTMLElement | null {
  try {
    const widget = window.parent.document.getElementById("practiceWidget");
    if (!widget?.classList.contains("practiceWidget-static-class")) return null;
    return widget.querySelector<HTMLElement>(".widget-iframe");
  } catch {
    return null;
  }
}

const visible = (id: string) => document.getElementById(id)?.checkVisibility?.() ?? false;

/** Keeps the widget's frame as high as the question, from the first one on. */
export function followWidgetHeight(): void {
  if (globalThis.checkForWidgetStyle) return;
  globalThis.checkForWidgetStyle = true;
  onElementHeightChange(document.body, () => {
    const frame = widgetFrame();
    const content = document.getElementById("appContainer");
    if (!frame || !content || visible("dtAttemptModal") || visible("diagnosticRecommendation")) return;
    const panel = document.getElementById("desktopViewModal");
    const panelBelow = innerWidth > 320 && !content.contains(panel);
    const height = panelBelow
      ? content.offsetHeight + (panel?.offsetHeight ?? 0)
      : Math.max(content.offsetHeight, 600);
    frame.style.height = `${height + 80}px`;
  });
}

/** Makes room in the widget's frame for a dialog that may grow. */
export function followDialogHeight(id: string): void {
  const dialog = document.getElementById(id);
  if (!dialog) return;
  onElementHeightChange(dialog, () => {
    setTimeout(() => {
      const frame = widgetFrame();
      if (frame) frame.style.height = `${dialog.offsetHeight + 150}px`;
    }, 600);
  });
}
