import { shell } from "../../platform/shell";

/** A link in the text of a question or of its help opens beside the practice, never in its place. */
export function openContentLink(event: Event): void {
  const link = event.target instanceof Element ? event.target.closest<HTMLAnchorElement>("a[href]") : null;
  if (!link) return;
  event.preventDefault();
  shell.openBrowser(link.href, "_blank", assessment_configs.isApp() ? "location=yes" : undefined);
}
