// Runs ahead of the page's other scripts, so that a learner who starts a practice, or ends it, sees the next page
// without a break.
import { keptScore } from "../../src/assessment/last-score";
import { announced, openingPage } from "../../src/components/opening";
import { openingScore } from "../../src/details/report/opening";
import { loadFilesAhead } from "../../src/platform/files-ahead";

const isPlayer = /[?#]test\/view\b/.test(location.href);
// The player's files come beside the page's own, not after them.
if (isPlayer) loadFilesAhead();

const score = keptScore();
const page = isPlayer ? openingPage(announced()) : score && openingScore(score.percent, score.testScore);

if (page) document.getElementById("opening")!.append(page);
