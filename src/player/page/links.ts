import { parseAddress } from "../../platform/address";
import { phone } from "../../platform/phone";

/** Areas of a picture can be links, too. */
const LINK = "a[href], area[href]";

/** A link in the text of a question or of its help opens beside the practice, never in its place. */
export function openContentLink(event: Event): void {
  const link = event.target instanceof Element ? event.target.closest(LINK) : null;
  if (!link) return;
  event.preventDefault();
  // Authors write for the web site, whose other pages the app hasn't got.
  const address = parseAddress(link.getAttribute("href")!, API_SERVER_URL || location.href);
  if (!address) return;
  phone.openBrowser(address.href, "_blank", assessment_configs.isApp() ? "location=yes" : undefined);
}
