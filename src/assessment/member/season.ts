import type { Member } from ".";

/** The summer challenge, by the names under which the services keep it: each summer has its own. */
export const THIS_SUMMER = "SC2017";
export const LAST_SUMMER = "SC2016";
/** The name of the challenge in analytics events. */
export const SUMMER_PROGRAM = "korvella2017";

/** The summer challenge, as it is for a member now. */
export interface Season {
  isOn: boolean;
  isOver: boolean;
  isEnrolled: boolean;
}

/** For a member without dates, the challenge isn't on and counts as over. */
export function seasonOf({ summerChallenge = {} }: Pick<Member, "summerChallenge">): Season {
  const start = Date.parse(summerChallenge.scStartDate ?? "");
  const end = Date.parse(summerChallenge.scEndDate ?? "");
  const now = Date.now();
  return {
    isOn: start <= now && end >= now,
    isOver: !(end > now),
    isEnrolled: summerChallenge.enroll === true,
  };
}
