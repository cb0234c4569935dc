import { sendAs } from "../../assessment/member/same-member";
import { outcomeOf } from "../../components/outcome";
import { notifyEmailCoach } from "../../content/summer";
import { TROUBLE } from "../../runtime/requests/fetch-reply";
import { skipCoach } from "../../shell/summer-choice";
import { readFromTop } from "../host";
import { coachOf } from "../onboarding/state";
import { state, update } from "../store";
import { type CoachChoice, complaintsAbout, firstCoachChoice } from "./state";

export const change = (part: Partial<CoachChoice>) => update({ coach: { ...state().coach, ...part } });

/** What follows this screen, whether a coach was named or not. */
let goOn = () => {};

/** Asks somebody who has just joined for a coach, before the challenge begins. */
export function chooseCoach(next: () => void): void {
  goOn = next;
  update({ screen: "coach", coach: firstCoachChoice });
  readFromTop();
}

export function check(field: "name" | "email"): void {
  change({ wrong: { ...state().coach.wrong, [field]: complaintsAbout(state().coach)[field] } });
}

export async function addCoach(): Promise<void> {
  const { coach: choice } = state();
  const { type, isSending } = choice;
  if (isSending) return;
  const wrong = complaintsAbout(choice);
  change({ wrong, message: "" });
  if (wrong.name || wrong.email) {
    document.getElementById(wrong.name ? "coachName" : "coachEmail")?.focus();
    return;
  }
  change({ isSending: true });
  const { name: coachName, email: coachEmail } = coachOf(choice);
  const coach = { coachEmail, coachName, coachType: type };
  const outcome = await outcomeOf(sendAs(state().member, () => notifyEmailCoach(coach)));
  const found = "payload" in outcome ? outcome.payload : undefined;
  if (!found?.member) {
    const message = "failure" in outcome ? outcome.failure.message : found?.message || TROUBLE;
    change({ isSending: false, message });
    return;
  }
  const { member } = state();
  update({
    member: { ...member, summerChallenge: { ...member.summerChallenge, ...found.member.summerChallenge } },
  });
  goOn();
}

export function goWithoutCoach(): void {
  skipCoach(state().member);
  goOn();
}
