import "../../../src/runtime/config";
import "../../../src/analytics/orvexjs";
import "../../../src/runtime/utils";
import "../../../src/assessment/member";
import "../../../src/analytics/ads";
import "../../../src/shell";
import { showHome } from "../../../src/home/plain-home";
import { shell } from "../../../src/platform/shell";

// The web site's pages have no phone to wait for.
if (assessment_configs.isApp()) shell.ready(showHome);
else showHome();
