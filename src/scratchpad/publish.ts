import { Scratchpad } from "./scratchpad";

declare global {
  interface Window {
    Scratchpad?: typeof Scratchpad;
  }
}

/** Puts the pad on the window, for host pages that make one by name. */
export function publishScratchpad(): typeof Scratchpad {
  window.Scratchpad = Scratchpad;
  return Scratchpad;
}
