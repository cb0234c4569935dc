import { startQuestionPreview } from "../../../src/authoring/preview";
import { startRuntime } from "../../../src/runtime/start";

startRuntime();
startQuestionPreview(document.querySelector("main")!);
