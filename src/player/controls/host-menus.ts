import { log } from "../../runtime/log";

/** A tap in the player closes the menus that its host page has open: the host doesn't hear of it. */
export function closeHostMenus(): void {
  if (window.parent === window) return;
  document.addEventListener("click", closeMenus, { capture: true });
}

function closeMenus(): void {
  try {
    const host = window.parent.document;
    const options = host.getElementById("testOptionDropDown");
    options?.classList.remove("open");
    if (options) options.style.left = "-99999px";
    for (const menu of host.querySelectorAll(".more-options-dropdown-wrapper")) {
      menu.classList.remove("open");
      menu.classList.add("hide");
    }
  } catch {
    log("Cannot access parent.");
  }
}
