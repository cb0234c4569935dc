import { nothingThere, outcome } from "../../components/outcome";
import { html } from "../../platform/markup";
import { RequestFailure, TROUBLE } from "../../runtime/requests/fetch-reply";
import { banner, reportLink, steps } from "../entry/about-view";
import { invitationsView } from "../invitations/view";
import { friends } from "../pictures";
import { accept, invite, openReport, welcome } from "./actions";
import type { LandingState } from "./state";

export function landingPage(state: LandingState) {
  return html`<main class="page summer">${content(state)}</main>`;
}

function content({ visitor, isPrivate, isOver }: LandingState) {
  if (isPrivate) {
    return nothingThere({
      title: "Korvella 2017 works fine in non private mode. Please switch to non private mode.",
    });
  }
  if (visitor !== "guest") {
    const failure = new RequestFailure(TROUBLE, "lost");
    return outcome(visitor ? { failure } : "waiting", {
      show: () => "",
      repeat: welcome,
      awaited: "one moment",
    });
  }
  if (isOver) {
    return html`<section class="invitation">
      <div class="banner">
        ${friends}
        <h1 tabindex="-1">Korvella 2017 is over!</h1>
      </div>
      ${reportLink("View your Korvella 2017 final report", openReport, question)}
    </section>`;
  }
  return html`<section class="invitation">
    ${banner}
    <div class="answer">
      <h2>Are you a student?</h2>
      <button type="button" class="button wide" @click=${accept}>I accept the challenge</button>
    </div>
    ${steps()}
    ${invitationsView(invite, { heading: "Invite students to join Zembra Korvella", sent: "Invitation(s) Sent!" })}
    ${reportLink("View your Korvella 2016 final report", openReport, question)}
  </section>`;
}

const question = "Did you participate in Korvella 2017?";
