import { resize } from "../../runtime/frame/frame-size";
import { getAssessmentFrameListener } from "../../runtime/frame/frames";
import { player } from "../store";

/** Keeps the height of the host's frame in step with what the page shows. */
export function resizeWindow({ noPadding = false } = {}): void {
  if (!getAssessmentFrameListener()) return;
  const shown = player().controls.mobileView ? document.getElementById("container") : document.body;
  const height = shown?.offsetHeight ?? 0;
  // A frame that is high enough stays: hosts add a margin to every height that they are asked for.
  if (window.innerHeight < height) resize({ height: height + 50, noPadding });
}

/** The quiz builder shows its preview in a frame that grows by itself nowhere else. */
export function resizeTestpreview(): void {
  const frame = window.frameElement; // null also where the host is of another origin
  const container = document.getElementById("container");
  if (frame?.id !== "testContainer" || !container) return;
  const room = container.querySelector(".display-text img") ? 400 : 200;
  (frame as HTMLElement).style.height = `${container.offsetHeight + room}px`;
}
