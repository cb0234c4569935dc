import { isCoachName } from "../../content/coach";
import { isInvitable } from "../invitations/state";
import type { Onboarding } from "../onboarding/state";

export interface CoachChoice extends Pick<Onboarding, "name" | "email" | "type" | "wrong" | "isSending"> {
  /** Why the coach couldn't be named. */
  message: string;
}

export const firstCoachChoice: CoachChoice = {
  name: "",
  email: "",
  type: "teacher",
  wrong: {},
  isSending: false,
  message: "",
};

export const complaintsAbout = ({ name, email }: CoachChoice): CoachChoice["wrong"] => ({
  name: complaintAboutName(name.trim()),
  email: complaintAboutEmail(email.trim()),
});

function complaintAboutName(name: string): string | undefined {
  if (!name) return "Please enter coach name";
  return isCoachName(name) ? undefined : "Please enter valid coach name";
}

function complaintAboutEmail(email: string): string | undefined {
  if (!email) return "Please enter coach email";
  return isInvitable(email) ? undefined : "Please enter a valid email";
}
