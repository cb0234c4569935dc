import { startQuizBuilder } from "../../../src/authoring/quiz";
import { startPage } from "../../../src/shell/start/start-page";

startPage();
startQuizBuilder(document.getElementById("quizBuilder")!);
