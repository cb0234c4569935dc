// Runs ahead of the page's other scripts, so that a learner who starts a practice sees its page without a break.
import { announced, openingPage } from "../../src/components/opening";

if (/[?#]test\/view\b/.test(location.href)) {
  const show = () => document.getElementById("opening")!.append(openingPage(announced()));
  document.addEventListener("readystatechange", show, { once: true });
}
