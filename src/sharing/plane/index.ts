import { isCalm } from "../../platform/view/calm";
import { isShown } from "../../platform/windows/shown";
import type { ShareData } from "../shared";

export interface PlaneOptions {
  shareData: ShareData;
  /** Id of the element that holds the plane. */
  planeContainerId?: string;
  /** The page's own controls, in place of a plane. */
  shareTrigger?: string;
  sharePosition?: "bottom-right" | "bottom-left";
  /** False: the dialog opens without a flight. */
  enableAnimations?: boolean;
  shareCloseCallback?(): void;
}

/** Milliseconds. */
const FLIGHT = 500;

/**
 * Makes the operation that puts a paper plane in the corner of a page. Tapped, it flies to the middle and becomes the
 * dialog, which `findDialog` looks for only then; when that closes, the plane is back.
 */
export function planeOver(findDialog: () => Promise<{ open(data: ShareData): void }>) {
  let options: PlaneOptions;

  const planes = () => document.querySelectorAll<HTMLElement>(".js-share-plane");

  async function share({ currentTarget }: Event): Promise<void> {
    const control = currentTarget as HTMLElement;
    // An impatient finger taps twice.
    if (control.ariaBusy === "true") return;
    control.ariaBusy = "true";
    try {
      const dialog = await findDialog();
      const { shareData, shareTrigger, enableAnimations } = options;
      if (!shareTrigger) await fly(control, enableAnimations !== false);
      dialog.open(asShown(shareData));
    } catch {
      // The dialog's script couldn't be loaded; the plane can be tapped again.
    } finally {
      control.ariaBusy = "false";
    }
  }

  document.addEventListener("shareClose", () => {
    if (!options) return;
    for (const plane of planes()) {
      if (plane.parentElement?.classList.contains("hide")) return;
      plane.classList.remove("hide-plane");
      // The dialog couldn't give the focus back to the plane while that was hidden.
      if (!hasFocus()) plane.focus({ preventScroll: true });
    }
    options.shareCloseCallback?.();
  });

  return function loadSharePlane(given: PlaneOptions): void {
    options = given;
    const { planeContainerId = "", shareTrigger, sharePosition } = given;
    const container = document.getElementById(planeContainerId);
    if (!shareTrigger && !container?.querySelector(".js-share-plane")) container?.append(makePlane());
    for (const plane of planes()) if (sharePosition) plane.classList.add(sharePosition);
    const triggers = shareTrigger ? document.querySelectorAll<HTMLElement>(shareTrigger) : planes();
    for (const trigger of triggers) trigger.addEventListener("click", share);
  };
}

/** Whether anything visible has the focus. */
function hasFocus(): boolean {
  const { activeElement, body } = document;
  return activeElement !== body && isShown(activeElement);
}

function makePlane(): HTMLElement {
  const plane = document.createElement("button");
  plane.type = "button";
  plane.className = "share-plane-div js-share-plane";
  plane.title = "Share this page";
  plane.setAttribute("aria-label", plane.title);
  plane.innerHTML = `<span class="plane_image"></span>`;
  return plane;
}

/** Moves the plane from its place to the middle of the window, and hides it there for the dialog. */
async function fly(plane: HTMLElement, isMoved: boolean): Promise<void> {
  if (isMoved && !isCalm()) {
    const { left, top, width, height } = plane.getBoundingClientRect();
    const x = innerWidth / 2 - left - width / 2;
    const y = innerHeight / 2 - top - height / 2;
    plane.classList.add("flying");
    await plane.animate(
      { transform: ["none", `translate(${x}px, ${y}px)`] },
      { duration: FLIGHT, easing: "ease-out" },
    ).finished;
    plane.classList.remove("flying");
  }
  plane.classList.add("hide-plane");
}

/** The lists of concepts and books change the page's address without a new plane, so the address is read at the tap. */
function asShown(data: ShareData): ShareData {
  if (data.payload?.page !== "browse concepts") return data;
  const address = location.href;
  const kind = ["Books", "Concepts"].find((name) => address.includes(`view_${name.toLowerCase()}`));
  return {
    ...data,
    shareUrl: address,
    ...(kind && { context: `Share ${kind}`, shareTitle: kind }),
  };
}
