import { startEmbedCode } from "../../../src/authoring/my-quizzes/embed-code";
import { startPage } from "../../../src/shell/start/start-page";

startPage();
startEmbedCode(document.getElementById("embedCode")!);
