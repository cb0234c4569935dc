import { seasonOf } from "../../../assessment/season";
import type { ChallengeMember } from "../../../content/summer";
import type { News } from "../../news";

/** Who follows the member through the summer challenge. */
export interface Coach {
  /** Only while the member takes part. */
  isShown: boolean;
  name: string;
  email: string;
  /** As it was stored, or one of `COACH_TYPES`. */
  type: string;
  /** The member gets letters that remind them to practise. */
  emails: boolean;
  wrong: { name?: string; email?: string };
  news: News;
  reminderNews: News;
}

export const COACH_TYPES = { teacher: "Teacher/Parent", friend: "Friend", other: "Other" };

export const noCoach: Coach = {
  isShown: false,
  name: "",
  email: "",
  type: "teacher",
  emails: false,
  wrong: {},
  news: "",
  reminderNews: "",
};

export function coachOf(member: ChallengeMember): Coach {
  const { isEnrolled, isOver } = seasonOf(member);
  const { coachName = "", coachEmail = "", coachType = "", emails = false } = member.summerChallenge ?? {};
  return {
    ...noCoach,
    isShown: isEnrolled && !isOver,
    name: coachName,
    email: coachEmail,
    type: coachType || "teacher",
    emails: emails === true,
  };
}

/** Which of the kinds a stored one counts as. */
export function shownType(type: string): keyof typeof COACH_TYPES {
  if (/teacher|parent/i.test(type)) return "teacher";
  return type.toLowerCase() === "friend" ? "friend" : "other";
}

/** "Mr. Hollis" */
const NAME = /^[a-z]+\.?[a-z\s_/.]*[a-z]{2}$/i;
const EMAIL = /^\w+([.-]\w+)*@\w+([.-]\w+)*(\.\w{2,3})+$/;

export const complaintsAbout = ({ name, email }: Pick<Coach, "name" | "email">): Coach["wrong"] => ({
  ...(!NAME.test(name) && { name: "Please enter a valid name for your coach." }),
  ...(!EMAIL.test(email) && { email: "Please enter a valid email address for your coach." }),
});
