import { onceParsed } from "../../platform/once-parsed";
import { find, show } from "../header/elements";

export const breadCrumbView = {
  /**
   * Draws the way to this page: addresses by their titles, of which the last is this page. A leading "_" of a title
   * isn't shown.
   */
  init: (entries: Record<string, string>): void => onceParsed(() => drawTrail(entries)),
};

function drawTrail(entries: Record<string, string>): void {
  const place = find("#breadcrumbWrapper");
  if (!place) return;
  const trail = document.createElement("nav");
  trail.className = "breadcrumbs";
  trail.setAttribute("aria-label", "Trail");
  const links = Object.entries(entries).map(([name, address]) => link(name.replace(/^_/, ""), address));
  trail.append(...links.flatMap((one, index) => (index > 0 ? [arrow(), one] : [one])));
  const last = links.at(-1);
  last?.removeAttribute("href");
  last?.setAttribute("aria-current", "page");
  place.append(trail);
  show(place);
}

const link = (title: string, href: string) =>
  Object.assign(document.createElement("a"), {
    className: "breadcrumb",
    textContent: title,
    title,
    href,
    dir: "auto",
  });

const arrow = () => Object.assign(document.createElement("i"), { className: "icon-arrow3_right" });
