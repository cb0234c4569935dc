import { startQuestionBuilder } from "../../../src/authoring/question";
import { startPage } from "../../../src/shell/start/start-page";

startPage();
startQuestionBuilder(document.getElementById("questionBuilder")!);
