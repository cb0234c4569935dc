import { startMyQuizzes } from "../../../src/authoring/my-quizzes";
import { startPage } from "../../../src/shell/start/start-page";

startPage();
startMyQuizzes(document.getElementById("myQuizzes")!);
