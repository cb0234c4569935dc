import type { Coach } from "../../src/content/summer.ts";
import type { Member } from "../samples/members.ts";

/** Between two seasons, so that a member's home is the app's own. */
const past: SeasonDates = { start: "2017-06-19T00:00:00-07:00", end: "2017-08-13T00:00:00-07:00" };

interface SeasonDates {
  start: string;
  end: string;
}

/** The summer challenge: when it takes place, and who takes part. */
export class Season {
  #dates = past;
  #enrolled: string[] = [];
  readonly #coaches = new Map<number, Coach>();

  /** What is left out stays as it is; `enrolled` holds logins. */
  change({ enrolled, ...dates }: Partial<SeasonDates> & { enrolled?: string[] }): void {
    this.#dates = { ...this.#dates, ...dates };
    if (enrolled) this.#enrolled = enrolled;
  }

  reset(): void {
    this.change({ ...past, enrolled: [] });
    this.#coaches.clear();
  }

  changeCoach({ id }: Member, change: Coach): void {
    this.#coaches.set(id, { ...this.#coaches.get(id), ...change });
  }

  get dates() {
    return { scStartDate: this.#dates.start, scEndDate: this.#dates.end };
  }

  recordOf({ id, login }: Member) {
    const enroll = this.#enrolled.includes(login);
    const coach = this.#coaches.get(id);
    return { ...this.dates, ...coach, enroll, branches: [], completed: [], myStudents: [], memberID: id };
  }
}
