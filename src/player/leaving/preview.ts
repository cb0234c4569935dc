import type { Namespace } from "../../runtime/ae";
import { log } from "../../runtime/log";
import { builderFrame } from "../page/frame-height";

/** What the pages that show a preview offer to close it with. */
interface PreviewHost extends Window {
  ae?: Namespace;
  closePreview?(): void;
}

declare module "../../runtime/ae" {
  interface Views {
    /** The quiz builder. */
    tb?: { closePreview?(): void };
  }
}

/** Closes the preview in the page that shows it. */
export function closePreview(): void {
  const host = window.parent as PreviewHost;
  try {
    const builder = host.ae?.views?.tb;
    if (builder?.closePreview) builder.closePreview();
    else if (host.closePreview) host.closePreview();
    else if (builderFrame()) {
      const dialog = host.document.getElementById("quizPreviewModal");
      dialog?.querySelector<HTMLElement>(".close-modal")?.click();
      dialog?.classList.remove("open");
    }
  } catch {
    log("Cannot access parent frame.");
  }
}
