import { scoreRing } from "../../components/ring";
import { terms } from "../../components/terms";
import { html } from "../../platform/markup";
import { providerIcons, signInControl, signUpButton } from "../../shell/sign-in-modal/ways-in";
import { pageClasses } from "../screen/state";
import type { PlayerState } from "../state";
import { loadPracticeHome } from "../ways-out";
import { waysIn } from "./ways-in";
import "./mini-report.css";

/** The score page for guests. */
export function miniReport(state: PlayerState) {
  const { testScore } = state.attempt;
  const ways = waysIn("attemptPage");
  return html`<main id="miniReportPage" class=${pageClasses(state, "miniReportPage")}>
    <button type="button" class="icon-button close-mini-report" aria-label="Close" @click=${loadPracticeHome}>
      <span class="icon icon-close"></span>
    </button>
    <div class="mini-report">
      <div class="percent-ring">
        ${scoreRing(testScore, { id: "testScore" })}
        <span class="soft">your score</span>
      </div>
      <div>
        <h1>Join Zembra so you can ...</h1>
        <ul>
          <li>see which questions you got correct or incorrect</li>
          <li>save your scores</li>
          <li>track your progress</li>
          <li>get unlimited, uninterrupted math and science practice</li>
        </ul>
        <p><b>Zembra is always free.</b></p>
        ${signUpButton("Sign Up", ways)}
        <div class="other-ways">
          ${signInControl("Sign in with your Zembra account", ways)}
          ${providerIcons("or with", ways)}
        </div>
        ${terms()}
      </div>
    </div>
  </main>`;
}
