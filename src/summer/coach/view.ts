import { nothingThere, outcome } from "../../components/outcome";
import { html } from "../../platform/markup";
import { friends } from "../pictures";
import { open } from "./actions";
import { signUpView } from "./sign-up/view";
import type { CoachState } from "./state";
import { studentsView } from "./students/view";
import "../entry/entry.css";
import "./coach.css";

export const coachPage = (state: CoachState) =>
  html`<main id="mainContainer" class="page summer coaching">${content(state)}</main>`;

function content(state: CoachState) {
  const { screen, failure, notice } = state;
  switch (screen) {
    case "students":
      return studentsView(state);
    case "sign-up":
      return [banner, signUpView(state)];
    case "notice":
      return [banner, html`<div role="status">${nothingThere({ title: notice })}</div>`];
    default:
      return outcome(failure && screen === "lost" ? { failure } : "waiting", {
        show: () => "",
        repeat: open,
        awaited: "one moment",
      });
  }
}

const banner = html`<div class="banner">
  ${friends}
  <h1 tabindex="-1">Be a Korvella 2017 coach</h1>
</div>`;
