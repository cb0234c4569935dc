/*
 * Tells learners where an artifact is assigned to them and records what they hand in. All three
 * paths need a signed-in member, and `placesOf` finds the places: an assignment together with the
 * part of it that holds the artifact. The two GET paths only describe these places, by group or by
 * artifact. The POST path changes them, through `tickOff` for concepts without a score and through
 * `turnIn` for results.
 */
import { Hono } from "hono";
import { type AssignedPlace, placesOf, tickOff, turnIn } from "../assignments/turn-in.ts";
import type { ServiceContext } from "../context.ts";
import { isOwn } from "../members/access.ts";
import { signedIn } from "../members/session.ts";
import { errors, failure, refuse, success } from "../replies.ts";
import { groups } from "../samples/groups.ts";

/** Whether a teacher waits for something, and the learner's handing it in. */
export const turnIns = new Hono<ServiceContext>()
  .get("/get/my/:artifact/groups", (context) => {
    const member = signedIn(context);
    if (!member) return refuse(context, errors.contentNotSignedIn);
    const places = placesOf(context.var.service.assignments, member.login, context.req.param("artifact"));
    // An assignment refers to its group by name, so groups are picked and their places sorted by
    // that name. A group without a place for this artifact is left out.
    return success(context, {
      groups: groups
        .filter(({ name }) => places.some(({ assignment }) => assignment.group === name))
        .map(({ id, name, platform }) => ({
          id,
          name,
          ...(platform && { lmsGroups: [platform] }),
          assignmentDict: assignmentsIn(places.filter(({ assignment }) => assignment.group === name)),
        })),
    });
  })
  .get("/get/my/assigned/modalities/:artifacts", (context) => {
    const member = signedIn(context);
    if (!member) return refuse(context, errors.contentNotSignedIn);
    const artifacts = context.req.param("artifacts").split(",");
    // Pairs of artifact and places, made into an object below. An artifact that isn't assigned
    // keeps its key, with an empty list.
    const modalities = artifacts.map((artifact) => [
      artifact,
      placesOf(context.var.service.assignments, member.login, artifact).map(({ assignment, part }) => ({
        status: part.turnedIn ? "completed" : "incomplete",
        due: dueText(assignment.due),
        conceptCollectionHandle: part.conceptCollectionHandle,
      })),
    ]);
    return success(context, { modalities: Object.fromEntries(modalities) });
  })
  .post("/update/my/assignment/status", (context) => {
    const member = signedIn(context);
    if (!member) return refuse(context, errors.contentNotSignedIn);
    const { assignments } = context.var.service;
    const { artifactID, concepts, score, testScoreID, tzOffset } = context.var.form;
    // Without `tzOffset`, learners mark a concept as done that has no score.
    if (concepts && !tzOffset) {
      // Several concepts may come at once, separated by commas. No offset was sent, so the time
      // noted is UTC.
      for (const concept of concepts.split(","))
        tickOff(assignments, member.login, withoutCollection(concept), wallClock(0));
      return success(context);
    }
    // Somebody else may have signed in since the page was loaded, whose score it isn't.
    const attempt = testScoreID && context.var.service.attempts.find(testScoreID);
    // Stands before any `turnIn`, so that a refusal leaves the assignments as they were.
    if (attempt && !isOwn(context, attempt.learner)) {
      return failure(context, errors.refused, "This score is another learner's.");
    }
    // `artifactID` goes first; `concepts` is only read where it is missing, and here as a single
    // concept.
    const places = placesOf(assignments, member.login, artifactID ?? withoutCollection(concepts ?? ""));
    if (places.length === 0) {
      return failure(context, errors.refused, "Your teacher has taken this assignment back.");
    }
    // A missing or unreadable score counts as 0, and an unreadable offset as UTC.
    const handedIn = { score: Number(score) || 0, testScoreID, at: wallClock(Number(tzOffset) || 0) };
    const entry = { lastAccess: `${handedIn.at}+0000`, score: handedIn.score, testScoreID };
    // Building this list is what hands the result in: `turnIn` runs once for each place, and where
    // it returns false the entry says SKIPPED. The self-study entry doesn't depend on the places.
    return success(context, {
      "concept-status-list": [
        { conceptType: "SELF-STUDY", conceptUpdateStatus: "UPDATED", ...entry },
        ...places.map((place) => ({
          conceptType: "ASSIGNMENT",
          conceptUpdateStatus: turnIn(place, handedIn) ? "UPDATED" : "SKIPPED",
          ...entry,
        })),
      ],
    });
  });

/** Behind a concept stands the collection in which it was opened. */
const withoutCollection = (concept: string) => concept.split("||", 1)[0]!;

/**
 * Describes places by the id of their assignment, as `assignmentDict` wants them. `lastAccess` and
 * `score` appear only once something was turned in, since spreading undefined adds no keys.
 */
function assignmentsIn(places: AssignedPlace[]) {
  const entries = places.map(({ assignment, part }) => {
    const { turnedIn, collectionHandle } = part;
    const entry = {
      status: turnedIn ? "completed" : "incomplete",
      ...(turnedIn && { lastAccess: `${turnedIn.at}+0000`, score: turnedIn.score }),
      ...(collectionHandle && { collectionHandle }),
    };
    return [assignment.id, { due: dueText(assignment.due), eids: [entry] }] as const;
  });
  return Object.fromEntries(entries);
}

/**
 * A due day is a plain day without a time, so midnight is added; an assignment without one has no
 * due text.
 */
const dueText = (day: string | undefined) => (day ? `${day}T00:00:00+0000` : undefined);

/** The time on the learner's clock, which all dates of assignments mean; `offset` as browsers give it. */
function wallClock(offset: number): string {
  // Browsers count the offset in minutes, positive west of Greenwich: at 15:00 UTC an offset of
  // 300 gives 10:00. `toISOString` would mark that as UTC, so the cut after 19 characters drops
  // the "Z" along with the milliseconds.
  return new Date(Date.now() - offset * 60_000).toISOString().slice(0, 19);
}
