import { isShown } from "../../platform/windows/shown";

const content = () => document.querySelector(".content-wrap");

/** On narrow layouts of the web site, which show the icon of its side menu, the dialog stands alone. */
export function hidePageBehind(): void {
  const menuIcon = document.querySelector("#side-reveal-icon, .side-reveal-icon");
  if (isShown(menuIcon)) content()?.classList.add("hide");
}

export function showPage(): void {
  content()?.classList.remove("hide");
}
