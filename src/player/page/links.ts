import { phone } from "../../platform/phone";

/** Areas of a picture can be links, too. */
const LINK = "a[href], area[href]";

/** A link in the text of a question or of its help opens beside the practice, never in its place. */
export function openContentLink(event: Event): void {
  const link = event.target instanceof Element ? event.target.closest(LINK) : null;
  if (!link) return;
  event.preventDefault();
  const { href } = link as HTMLAnchorElement | HTMLAreaElement;
  phone.openBrowser(href, "_blank", assessment_configs.isApp() ? "location=yes" : undefined);
}
