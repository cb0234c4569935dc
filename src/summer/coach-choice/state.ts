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
