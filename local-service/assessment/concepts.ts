/*
 * Lists the practices of a topic or a collection, and reports the learner's best result for each
 * concept asked about. Concepts come from the sample list and their practices from the service's
 * tests, with the concept's id as the link. The listing of a topic can leave out what a member has
 * already tried in the summer challenge; the scores are picked from the learner's own attempts.
 */
import { Hono } from "hono";
import type { Test } from "../../src/assessment/records.ts";
import type { BestScores, PointsByConcept } from "../../src/content/concepts.ts";
import type { Unit } from "../../src/content/topics.ts";
import { domainOf } from "../content/domain.ts";
import type { ServiceContext } from "../context.ts";
import { learnerOf, signedIn } from "../members/session.ts";
import { errors, refuse, success } from "../replies.ts";
import { type Concept, concepts } from "../samples/concepts.ts";
import { summerAttempt } from "../summer/cards.ts";
import { testRecord } from "./records.ts";

/** What there is to practise, by concept, and how far the learner is. */
export const conceptPractices = new Hono<ServiceContext>()
  .get("/get/tests/unit/:topic", (context) => {
    const asked = context.req.param("topic").toUpperCase();
    const inTopic = concepts.filter(({ topic }) => topic.id === asked);
    if (!inTopic[0]) return refuse(context, errors.notFound);
    const { topic } = inTopic[0];
    // This is falsy without the query field and for guests alike, and then isOpen lets every
    // concept through.
    const member = context.req.query("skipAttemptedInSC") && signedIn(context);
    const included = context.req.query("includeConcept");
    const isOpen = ({ encodedID }: Concept) =>
      !member || encodedID === included || !summerAttempt(context.var.service, member, encodedID);
    const descendants = inTopic.filter(isOpen).map((concept) => {
      const practice = context.var.service.tests.ofConcept(concept.encodedID);
      const subject = { name: concept.branch.name };
      // A concept without a practice is still listed, just without the practice field.
      return { ...domainOf(concept), subject, ...(practice && { practice: { handle: practice.handle } }) };
    });
    return success(context, {
      unit: { encodedID: topic.id, name: topic.name, descendants } satisfies Unit,
    });
  })
  .get("/get/info/test/practice/encodedid/:concept", (context) => {
    const practice = context.var.service.tests.ofConcept(context.req.param("concept").toUpperCase());
    if (!practice) return refuse(context, errors.notFound);
    return success(context, { test: testRecord(practice) } satisfies { test: Test });
  })
  .get("/browse/tests/practice/collection", (context) => {
    const { collectionHandle: handle, collectionCreatorID: creatorID } = context.req.query();
    const practiceOf = (encodedID: string) => context.var.service.tests.ofConcept(encodedID)?.handle;
    const detail = context.var.service.collections.detail({ handle, creatorID }, practiceOf);
    return detail ? success(context, detail) : refuse(context, errors.notFound);
  })
  .get("/get/info/pointsAndAwards/concepts/my", (context) => {
    const { tests, attempts, collections } = context.var.service;
    const asked = context.req.query("collectionHandle");
    const pointsAndAwards: BestScores = {};
    for (const key of (context.req.query("eids") ?? "").split(",").filter(Boolean)) {
      // A key may name its own collection: "MAT.ALG.210:algebra" looks in algebra, while
      // "MAT.ALG.210" falls back to collectionHandle.
      const [encodedID = "", collection = asked ?? ""] = key.split(":");
      const practice = tests.ofConcept(encodedID);
      const practised = practice ? attempts.of(learnerOf(context), practice) : [];
      const inCollection = practised.filter(
        (attempt) => attempt.isTaken && collections.counts(attempt.collection, collection),
      );
      // The most correct answers win. The sort is stable, so on a tie the attempt that came first
      // in the list is taken.
      const best = inCollection.toSorted((one, other) => other.correctAnswers - one.correctAnswers)[0];
      // Nothing practised means no entry, not one with zeros.
      if (!best) continue;
      // The result stands under the key as asked, so one concept can be reported for several
      // collections at once.
      pointsAndAwards[key] = {
        ...best.progress,
        _id: best.id,
        availableQuestionsCount: best.questionsLeft,
        ...(collection && { collectionHandle: collection }),
      };
    }
    return success(context, { pointsAndAwards } satisfies PointsByConcept);
  });
