// Who follows a member through the summer challenge, as the service keeps them.

export const COACH_TYPES = { teacher: "Teacher/Parent", friend: "Friend", other: "Other" };
export type CoachType = keyof typeof COACH_TYPES;

const NAME = /^[a-z]+\.?[a-z\s_/.]*[a-z]{2}$/i;

/** Such as "Mr. Hollis". */
export const isCoachName = (text: string): boolean => NAME.test(text);
