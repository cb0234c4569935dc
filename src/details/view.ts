import type { TestInfo } from "../assessment/tests";
import { nothingThere, outcome } from "../components/outcome";
import { html } from "../platform/markup";
import { carried, collection, returnParameter } from "../runtime/address/carried";
import { appHeader } from "../shell/menu/header";
import { goBack, load } from "./actions";
import type { Found } from "./report/load";
import type { DetailsState } from "./state";

export function detailsPage(state: DetailsState) {
  return html`${appHeader({ title: "Practice details", back: goBack, member: state.member })}
    <main class="page">${isUnknown(state.found) ? notAvailable : outcome(state.found, { repeat: load, show: (found) => content(found, state) })}</main>`;
}

/** Nobody gets it by asking again. */
const isUnknown = (found: DetailsState["found"]) =>
  found !== "waiting" && "failure" in found && found.failure.reason === "refused";

const notAvailable = html`<div role="alert">
  ${nothingThere({
    icon: "notice",
    title: "This practice is not available",
    text: "It may have moved, or the link may be incomplete.",
    wayOn: html`<button type="button" class="button" @click=${goBack}>Go back</button>`,
  })}
</div>`;

function content(found: Found, state: DetailsState) {
  if (found.page === "details") return details(found.info, state);
  if (found.page === "no attempts")
    return nothingThere({ icon: "exercise", text: `You have not practiced this ${found.testType} yet.` });
  return nothingThere({ icon: "notice", text: "This quiz has no questions associated with it." });
}

const details = ({ test }: TestInfo, { address }: DetailsState) =>
  html`<h1>${test.title}</h1>
    <a class="button" href=${address.testViewhashParam + carried(address, ...collection) + returnParameter(address)}>Start</a>`;
