import { followMember } from "../../assessment/member/same-member";
import { outcomeOf, payloadOf } from "../../components/outcome";
import { type ChallengeMember, getVisitor } from "../../content/summer";
import { localStore } from "../../platform/storage";
import { readAddress } from "../../runtime/address/page-address";
import { pages } from "../../runtime/address/pages";
import { scrollWindow } from "../../runtime/frame/frame-size";
import { appLocalStorage } from "../../shell/app-state";
import { hostFrame } from "../../shell/host-frame";
import { hostAddress, isCoachesPage, leadSiteTo, tellHost } from "../host";
import { invitations } from "../invitations/actions";
import { askToSignIn } from "../sign-in";
import { isLastReport, pageForMember } from "./state";
import { state, update } from "./store";

/** Leads members on to where they stand in the challenge, and shows everybody else what it is. */
export async function welcome(): Promise<void> {
  update({ visitor: null, isPrivate: !localStore.available });
  if (state().isPrivate) return;
  const visitor = payloadOf(await outcomeOf(getVisitor()));
  if (!visitor) update({ visitor: "lost" });
  else if (visitor.member) leadOn(visitor.member);
  else {
    localStore.remove("referenceSC");
    update({ visitor: "guest", isOver: Date.parse(visitor.endDate ?? "") < Date.now() });
    followMember(null);
  }
}

function leadOn(member: ChallengeMember): void {
  const host = new URL(hostAddress());
  const { scStartDate = "" } = member.summerChallenge ?? {};
  const isCoaching = isCoachesPage(member);
  if (isCoaching && Date.parse(scStartDate) <= Date.now()) {
    leadSiteTo("/summer/coach/");
    return;
  }
  if (isCoaching) appLocalStorage.setItem("practice-app-view", "enroll");
  if (isLastReport(host)) keep("practice-app-view", "report2016");
  // With this, the home page leads coaches on to their students.
  if (readAddress(host.href).parameters.summerLearning) keep("summerChallengeIconClick", "true");
  // Somebody else may have asked for it and then not signed in.
  if (!readAddress(host.href).parameters.signInFlag) localStore.remove("referenceSC");
  const page = pageForMember(host);
  if (page) tellHost(page);
  const frame = hostFrame();
  if (frame) frame.style.height = "700px";
  // Replaced, so that Back doesn't lead here again.
  location.replace(`${pages.home()}?fromLogin=true`);
}

/** Asks the visitor to sign in, after which they take part without being asked again. */
export function accept(): void {
  scrollWindow();
  keep("referenceSC", "accept");
  askToSignIn();
}

export function openReport(): void {
  if (!state().isOver) keep("referenceSC", "report");
  askToSignIn();
}

function keep(name: string, value: string): void {
  if (!localStore.set(name, value)) update({ isPrivate: true });
}

export const invite = invitations({
  state: () => state().invitations,
  change: (part) => update({ invitations: { ...state().invitations, ...part } }),
  member: () => null,
});
