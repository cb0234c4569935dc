import { showHome } from "../../../src/home/plain-home";
import { shell } from "../../../src/platform/shell";
import { startPage } from "../../../src/shell/start/page";

startPage();
// The web site's pages have no phone to wait for.
if (assessment_configs.isApp()) shell.ready(showHome);
else showHome();
