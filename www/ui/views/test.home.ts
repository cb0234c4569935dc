import { startMyQuizzes } from "../../../src/authoring/my-quizzes";
import { startScreenFirst } from "../../../src/shell/start/screen-first";

void startScreenFirst(() => startMyQuizzes(document.getElementById("myQuizzes")!));
