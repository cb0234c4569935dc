import { publishScratchpad } from "../../../../../src/scratchpad/publish";

const Pad = publishScratchpad();
document.getElementById("loading")!.remove();
Object.assign(window, { scratchpad: new Pad({ target: "#target", handleResize: true }) });
