import {
  getParentDocument,
  getParentFrame,
  isEmbeddedInExternalEnvironment,
  type Surroundings,
} from "./windows";

/** The textbook reader gives its frame room, and on a small screen a link in its place. */
export function vorbundAdjustments(): void {
  const frame = getParentFrame();
  const place = frame?.parentElement;
  if (!frame || !place) return;
  frame.style.minHeight = "0";
  place.style.paddingBottom = "0px";
  place.classList.remove("flex-video");
  if (place.classList.contains("hide-for-small")) return;
  const link = place.ownerDocument.createElement("a");
  Object.assign(link, {
    href: frame.getAttribute("src") ?? "",
    target: "_blank",
    title: "View Interactive",
    textContent: "Click to view Interactive",
  });
  const block = place.ownerDocument.createElement("div");
  block.className = "show-for-small";
  block.append(link);
  place.after(block);
  place.classList.add("geo-ilo-embed", "hide-for-small");
}

/** Lets the page's style know what kind of widget it holds. Returns what takes the marks back. */
export function markPage(kinds: { phone: boolean; assisted: boolean; embedded: boolean }): () => void {
  const marks = Object.entries(kinds).flatMap(([kind, isSo]) => (isSo ? kind : []));
  const page = document.documentElement.classList;
  page.add("arithmetic-question", ...marks);
  return () => {
    page.remove("arithmetic-question", ...marks);
    document.documentElement.style.removeProperty("--keyboard-width");
  };
}

/**
 * On a phone the web site's page gives the widget all the room below its header, whatever height the player asks for:
 * the keyboard is at the frame's foot, and must be on the screen with the sheet. Returns what takes that back.
 */
export function fillHostPage({ embeddedInReadModality, standalone }: Surroundings): () => void {
  const around = getParentDocument();
  const frame = window.frameElement as HTMLElement | null;
  if (!around || !frame || embeddedInReadModality || standalone) return () => {};
  const viewport = around.createElement("meta");
  viewport.name = "viewport";
  viewport.content = "width=device-width, initial-scale=1";
  around.head.append(viewport);
  const { width, minHeight, maxHeight } = frame.style;
  const top = frame.getBoundingClientRect().top + window.parent.scrollY;
  // Not a percentage, which counts for nothing on a page without a height of its own.
  const room = `max(${LEAST_ROOM}px, 100vh - ${top}px)`;
  Object.assign(frame.style, { width: "100%", minHeight: room, maxHeight: room });
  return () => {
    viewport.remove();
    Object.assign(frame.style, { width, minHeight, maxHeight });
  };
}

/** Pixels that the player's bar, the message, a small sheet and the keyboard take. */
const LEAST_ROOM = 600;

/** Gives the frames around an embedded widget a height. False when they belong to another host. */
export function sizeFrames(height: number): boolean {
  const around = getParentDocument();
  if (!around) return false;
  for (const frame of [around.getElementById("assessmentFrame"), getParentFrame()]) {
    if (frame) frame.style.height = `${height}px`;
  }
  return true;
}

/** A page of another host sizes its frame itself, once it knows the height. */
export function tellHeight(height: number): void {
  if (isEmbeddedInExternalEnvironment()) window.parent.postMessage(["setHeight", height], "*");
}
