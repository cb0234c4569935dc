import { startQuestionBuilder } from "../../../src/authoring/question";
import { startScreenFirst } from "../../../src/shell/start/screen-first";

void startScreenFirst(() => startQuestionBuilder(document.getElementById("questionBuilder")!));
