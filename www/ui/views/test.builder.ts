import { startQuizBuilder } from "../../../src/authoring/quiz";
import { startScreenFirst } from "../../../src/shell/start/screen-first";

void startScreenFirst(() => startQuizBuilder(document.getElementById("quizBuilder")!));
