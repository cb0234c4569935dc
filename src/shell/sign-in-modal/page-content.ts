import { isShown } from "../../platform/windows/shown";

const content = () => document.querySelector(".content-wrap");

/** Where the reader was on the page that is hidden now. */
let leftAt: number | null = null;

/** On narrow layouts of the web site, which show the icon of its side menu, the dialog stands alone. */
export function hidePageBehind(): void {
  const menuIcon = document.querySelector("#side-reveal-icon, .side-reveal-icon");
  if (!isShown(menuIcon)) return;
  leftAt ??= scrollY;
  content()?.classList.add("hide");
}

export function showPage(): void {
  content()?.classList.remove("hide");
  if (leftAt !== null) scrollTo(0, leftAt);
  leftAt = null;
}
