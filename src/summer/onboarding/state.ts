import { branchEncodedID, type SubjectBranch } from "../../content/catalogue";
import { COACH_TYPES, type CoachType, isCoachName } from "../../content/coach";
import { isEmailAddress } from "../../content/email-address";
import type { ChallengeMember } from "../../content/summer";
import { branchesOf, type GroupName } from "../../subjects/groups";

export type Tab = "math" | "science" | "english";

export interface Onboarding {
  /** The member comes from the dashboard, to change the subjects alone. */
  isEditing: boolean;
  /** The step that a phone shows. A wide window shows "subjects" and "coach" together. */
  step: "start" | "subjects" | "coach";
  tab: Tab;
  /** Encoded ids of branches. */
  chosen: string[];
  /** The member has named a coach before. */
  hasCoach: boolean;
  name: string;
  email: string;
  type: CoachType;
  wrong: Complaints;
  wantsReminders: boolean;
  isSending: boolean;
  /** No answer came; the member can try again. */
  isLost: boolean;
  /** What the member has to read before they go on. */
  message: string;
}

type Complaints = { name?: string; email?: string };

export const firstOnboarding: Onboarding = {
  isEditing: false,
  step: "start",
  tab: "math",
  chosen: [],
  hasCoach: false,
  name: "",
  email: "",
  type: "teacher",
  wrong: {},
  wantsReminders: true,
  isSending: false,
  isLost: false,
  message: "",
};

export const tabs: { id: Tab; label: string; groups: GroupName[] }[] = [
  { id: "math", label: "MATH", groups: ["Elementary Math", "Math"] },
  { id: "science", label: "SCIENCE", groups: ["Science"] },
  { id: "english", label: "ENGLISH", groups: ["English"] },
];

export const subjectsOf = (groups: GroupName[]): SubjectBranch[] => groups.flatMap(branchesOf);

/** In the order in which they stand on the screen. */
export function withChoice(chosen: string[], branch: string, isChosen: boolean): string[] {
  const others = chosen.filter((one) => one !== branch);
  const all = tabs.flatMap(({ groups }) => subjectsOf(groups)).map(branchEncodedID);
  return all.filter((one) => others.includes(one) || (isChosen && one === branch));
}

/** What is known of the member already. */
export function beginningFor({ summerChallenge = {} }: ChallengeMember): Partial<Onboarding> {
  const { branches = [], coachName = "", coachEmail = "", coachType = "" } = summerChallenge;
  const type = coachType in COACH_TYPES ? (coachType as CoachType) : "teacher";
  return {
    chosen: branches,
    ...(coachEmail && { hasCoach: true, name: coachName, email: coachEmail, type }),
  };
}

/** The coach as the service wants to have them: without stray spaces. */
export const coachOf = ({ name, email }: Pick<Onboarding, "name" | "email">) => ({
  name: name.trim().replace(/\s+/g, " "),
  email: email.trim(),
});

/** A coach is optional, but needs both name and e-mail address. */
export function complaintsAbout(coach: Pick<Onboarding, "name" | "email">): Complaints {
  const { name, email } = coachOf(coach);
  if (!name && !email) return {};
  const aboutName = complaintAboutName(name);
  return aboutName ? { name: aboutName } : { email: complaintAboutEmail(email) };
}

export function complaintAboutName(name: string): string | undefined {
  if (!name) return "Please enter coach name";
  return isCoachName(name) ? undefined : "please enter a valid name";
}

export function complaintAboutEmail(email: string): string | undefined {
  if (!email) return "Please enter coach email";
  return isEmailAddress(email) ? undefined : "Please enter a valid email";
}
