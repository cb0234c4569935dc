import type { ChallengeMember } from "../../content/summer";
import type { RequestFailure } from "../../runtime/requests/fetch-reply";
import type { SignUp } from "./sign-up/state";
import type { StudentCard } from "./students/state";

export interface CoachState {
  /** "lost" when something is missing without which the page can't begin. */
  screen: "waiting" | "lost" | "notice" | "sign-up" | "students";
  failure: RequestFailure | null;
  /** The text of the screen "notice". */
  notice: string;
  /** Whoever is signed in. */
  member: ChallengeMember | null;
  signUp: SignUp | null;
  students: StudentCard[];
  /** The summer is over, so the cards show all of it. */
  isOver: boolean;
}

export const firstCoach: CoachState = {
  screen: "waiting",
  failure: null,
  notice: "",
  member: null,
  signUp: null,
  students: [],
  isOver: false,
};

/** The year that the site's address asks for; undefined for the present one. */
export const yearIn = (address: string): string | undefined =>
  /\/summer\/coach\/(\d{4})/.exec(address.split("?", 1)[0]!)?.[1];
