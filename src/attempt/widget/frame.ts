import { isShown } from "../../platform/windows/shown";
import { onElementHeightChange } from "../../runtime/elements";

declare global {
  /** Set once the page follows its own height for the host's frame. */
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

/** Pixels of the frame that the widget's own edges take. */
const AROUND = 80;

const visible = (id: string) => isShown(document.getElementById(id));

/** Keeps the widget's frame as high as the question, from the first one on. */
export function followWidgetHeight(): void {
  if (globalThis.checkForWidgetStyle) return;
  globalThis.checkForWidgetStyle = true;
  fitLowWindow();
  onElementHeightChange(document.body, fitWidget);
}

/** Fits the frame after something has opened that covers the page without changing its height. */
export function fitWidget(): void {
  const frame = widgetFrame();
  const content = document.getElementById("appContainer");
  if (frame && content && !document.querySelector(".checkpoint.open")) {
    frame.style.height = `${content.offsetHeight + AROUND + roomBelow(content)}px`;
    // The dialog opens at the frame's lower edge, which may lie outside the host's window.
    if (visible("reportErrorModal")) frame.scrollIntoView({ block: "end" });
  }
}

/** The height of what opens below the page's content. */
function roomBelow(content: HTMLElement): number {
  const panel = document.getElementById("desktopViewModal");
  const panelHeight = panel?.offsetHeight ?? 0;
  if (innerWidth > 320 && panel && !content.contains(panel)) return panelHeight;
  return visible("reportErrorModal") && panelHeight === 0 ? 250 : 0;
}

/** Pixels of the host's window that its own header and the page around the widget take. */
const HOST_HEADER = 220;

/** In a low window, the whole widget is to be seen at once. */
function fitLowWindow(): void {
  try {
    const { document: host, innerHeight } = window.parent;
    if (innerHeight > 768) return;
    const height = innerHeight - HOST_HEADER;
    const frame = host.querySelector<HTMLElement>("#practiceWidget .widget-iframe");
    const container = host.querySelector<HTMLElement>(".widget-container");
    if (frame) Object.assign(frame.style, { minHeight: `${height}px`, height: `${height}px` });
    if (container) Object.assign(container.style, { minHeight: `${height}px`, height: `${height + 20}px` });
  } catch {
    // A host of another origin sizes its frame itself.
  }
}

/** Fits the frame to the report: an enlarged widget shows it whole, one of the usual size scrolls. */
export function fitWidgetToReport(): void {
  const isEnlarged = widgetFrame() !== null;
  document.body.style.minHeight = isEnlarged ? "600px" : "";
  const frame = window.frameElement as HTMLElement | null; // null also where the host is of another origin
  if (frame) frame.style.height = isEnlarged ? `${document.body.offsetHeight + AROUND}px` : "";
}

/** Makes room in the widget's frame for a dialog that may grow. */
export function followDialogHeight(id: string): void {
  const dialog = document.getElementById(id);
  if (!dialog) return;
  onElementHeightChange(dialog, () => {
    setTimeout(() => {
      const frame = widgetFrame();
      // Closed, it has no height, and the page behind it shows again.
      if (!dialog.offsetHeight) fitWidget();
      else if (frame) frame.style.height = `${dialog.offsetHeight + 150}px`;
    }, 600);
  });
}

/**
 * Gives the frame the height of the short quizzes' dialogs, which lie in this place. In an enlarged widget, the host's
 * page scrolls them; in one of the usual size, they scroll by themselves.
 */
export function followDialogsIn(place: HTMLElement): void {
  let last: Element | null = null;
  const fit = () => {
    const frame = widgetFrame();
    place.classList.toggle("in-large-widget", frame !== null);
    const dialog = place.querySelector<HTMLElement>(".reveal-modal.open");
    const content = document.getElementById("appContainer")?.offsetHeight ?? 0;
    if (frame && dialog) frame.style.height = `${Math.max(dialog.offsetHeight + 150, content + AROUND)}px`;
    else if (last) fitWidget();
    // The dialog begins at the frame's top, which the learner may have scrolled away.
    if (frame && dialog !== last) dialog?.firstElementChild?.scrollIntoView({ block: "nearest" });
    last = dialog;
  };
  for (const dialog of place.children) onElementHeightChange(dialog, fit);
  // The learner may change the widget's size below an open dialog.
  window.addEventListener("resize", fit);
}
