// For host pages, which load it as a plain script and then make a `Scratchpad`.
import { publishScratchpad } from "../../../../../src/scratchpad/publish";

publishScratchpad();
