import type { ChallengeMember } from "../../content/summer";
import type { RequestFailure } from "../../runtime/requests/fetch-reply";
import type { SignUp } from "./sign-up/state";
import type { StudentCard } from "./students/state";

export interface CoachState {
  /** "lost": what the page can't begin without didn't come. */
  screen: "waiting" | "lost" | "notice" | "sign-up" | "students";
  failure: RequestFailure | null;
  /** All that there is to say. */
  notice: string;
  /** Whoever is signed in. */
  member: ChallengeMember | null;
  signUp: SignUp | null;
  students: StudentCard[];
  /** The cards tell of the whole summer. */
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
