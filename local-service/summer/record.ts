/*
 * Puts together what replies tell of a member's challenge: dates, choices, coach and students,
 * people being given by their ids.
 */
import { LAST_SUMMER, THIS_SUMMER } from "../../src/assessment/member/season.ts";
import type { Stores } from "../context.ts";
import type { Member } from "../samples/members.ts";
import { completedBranches } from "./cards.ts";

/** What the services tell of a member's part in the challenge. */
export function challengeRecord(service: Stores, member: Member, summer: string = THIS_SUMMER) {
  const part = service.season.partOf(member);
  // Whatever is not named here goes into the reply unchanged through chosen. A new field of Part
  // is therefore sent too, unless it is added to this list.
  const { start, enrolledDay, cards, lastYear, coach, ...chosen } = part;
  // A login that the member store doesn't find is dropped by the empty list.
  const students = service.season.studentsOf(member).flatMap((login) => service.members.find(login) ?? []);
  const hadLastYear = students.filter((student) => service.season.partOf(student).lastYear);
  const idsOf = (members: Member[]) => members.map(({ id }) => id);
  const isLastYear = summer === LAST_SUMMER;
  return {
    ...service.season.datesOf(
      isLastYear ? { start: new Date(start.getTime() - 365 * 24 * 3600 * 1000) } : part,
    ),
    ...chosen,
    enroll: enrolledDay !== undefined,
    completed: completedBranches(service, member),
    myStudents: idsOf(isLastYear ? hadLastYear : students),
    ...(coach && { coach: { _id: String(coach) } }),
    memberID: member.id,
    ...((lastYear || hadLastYear.length > 0) && { prevYear: { myStudents: idsOf(hadLastYear) } }),
  };
}
