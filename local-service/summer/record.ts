import type { Stores } from "../context.ts";
import type { Member } from "../samples/members.ts";
import { completedBranches } from "./cards.ts";

/** What the services tell of a member's part in the challenge. */
export function challengeRecord(service: Stores, member: Member) {
  const part = service.season.partOf(member);
  const { start, enrolledDay, cards, lastYear, ...chosen } = part;
  return {
    ...service.season.datesOf(part),
    ...chosen,
    enroll: enrolledDay !== undefined,
    completed: completedBranches(service, member),
    myStudents: [],
    memberID: member.id,
    ...(lastYear && { prevYear: { myStudents: [] } }),
  };
}
