import { startDiscussionPreview } from "../../../src/authoring/preview/discussion";
import { startPage } from "../../../src/shell/start/start-page";

startPage();
startDiscussionPreview(document.getElementById("questionPreview")!);
