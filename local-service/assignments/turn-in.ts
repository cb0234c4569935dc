import { objectId } from "../ids.ts";
import type { AssignedPart, Assignment, TurnedIn } from "../samples/assignments.ts";
import type { Assignments } from "./store.ts";

/** Where a learner was given something to do. */
export interface AssignedPlace {
  assignment: Assignment;
  part: AssignedPart;
}

/** The places of a practice, a quiz or a resource; a practice also goes by its concept. */
export function placesOf(assignments: Assignments, learner: string, wanted: string): AssignedPlace[] {
  return assignments
    .of(learner)
    .flatMap((assignment) => assignment.parts.map((part) => ({ assignment, part })))
    .filter(({ part }) => {
      const test = assignments.testOf(part);
      return (test ?? { id: resourceId(part) }).id === wanted || (test && part.encodedID === wanted);
    });
}

/** The id under which a resource that is no test was given out. */
export const resourceId = ({ type, handle }: AssignedPart) => objectId(`assigned/${type}/${handle}`);

/** Hands the work in. False if that changes nothing: once the due date has passed, what was handed in before stays. */
export function turnIn({ assignment, part }: AssignedPlace, handedIn: TurnedIn): boolean {
  const isOver = assignment.due !== undefined && assignment.due < handedIn.at.slice(0, 10);
  const { turnedIn } = part;
  // A practice is handed in twice: for its concept, and by itself.
  const isRepeated = turnedIn?.testScoreID === handedIn.testScoreID && turnedIn?.score === handedIn.score;
  if (isOver && turnedIn && !isRepeated) return false;
  part.turnedIn = handedIn;
  return true;
}

/** Learners say by themselves when they have studied a concept that has no practice. */
export function tickOff(assignments: Assignments, learner: string, encodedID: string, at: string): void {
  for (const part of assignments.of(learner).flatMap(({ parts }) => parts)) {
    if (part.encodedID === encodedID && !assignments.testOf(part)) part.turnedIn ??= { at };
  }
}
