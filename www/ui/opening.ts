// Runs ahead of the page's other scripts, so that a learner who starts a practice, or ends it, sees the next page
// without a break.
import { keptScore } from "../../src/assessment/last-score";
import { announced, openingPage } from "../../src/components/opening";
import { openingScore } from "../../src/details/report/opening";

const score = keptScore();
const page = /[?#]test\/view\b/.test(location.href)
  ? openingPage(announced())
  : score && openingScore(score.percent, score.testScore.test);

if (page) document.getElementById("opening")!.append(page);
