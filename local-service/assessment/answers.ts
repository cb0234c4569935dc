/*
 * Serves the questions of an attempt and takes the learner's answers to them. Both posts look the
 * attempt up by the id in the address and leave questions and answers to it; here the form is
 * decoded and the outcome becomes a reply. An answer can arrive by either post: along with the
 * request for a question, or by itself.
 */
import { Hono } from "hono";
import type { AnswerResult } from "../../src/assessment/records.ts";
import type { HandedIn } from "../attempts/attempt.ts";
import type { ServiceContext } from "../context.ts";
import { errors, failure, success } from "../replies.ts";
import { encoded, encodedText } from "./encoded.ts";
import { shownInAttempt } from "./question.ts";

/** Questions go out one by one, and answers come back. */
export const answers = new Hono<ServiceContext>()
  .post("/render/questionInstance/test/:test/:sequence/:attempt", (context) => {
    const { service, form } = context.var;
    const attempt = service.attempts.find(context.req.param("attempt"));
    const sequence = Number(context.req.param("sequence"));
    if (!attempt) return failure(context, errors.notFound, "This practice or quiz is not available.");

    // In adaptive practice the previous answer comes along.
    const previous = encoded<HandedIn>(form.evalResultEnc);
    // The answer goes in before the question is taken, so that the attempt already knows it when
    // questionAt runs.
    if (previous?.userInput !== undefined) attempt.answer(previous);

    const served = attempt.questionAt(sequence);
    // Running out of questions is an error reply, but one that still carries the learner's
    // progress.
    if (!served) {
      return failure(context, errors.questionsExhausted, "There are no more questions.", {
        modalitiesAvailablity: {},
        pointsAndAwards: attempt.progress,
      });
    }
    return success(context, shownInAttempt(attempt, sequence, served, form.evalData === "true"));
  })
  .post("/submit/answer/:attempt/:sequence", (context) => {
    const { service, form } = context.var;
    const attempt = service.attempts.find(context.req.param("attempt"));
    if (!attempt) return failure(context, errors.notFound, "This practice or quiz is not available.");
    const result = attempt.answer({
      questionInstanceID: form.questionInstanceID,
      sequence: context.req.param("sequence"),
      userInput: encodedText(form.userInputEnc),
      timeSpent: form.timeSpent,
    });
    // Only an empty result is an error. An answer that comes "too late" gives a text, which goes
    // back as a success.
    if (!result) return failure(context, errors.refused, "This answer can't be read.");
    return success(context, result satisfies AnswerResult);
  })
  .get("/get/properties", (context) =>
    success(context, { properties: [{ key: "adaptive", properties: { noOfCorrectAnswersToComplete: 10 } }] }),
  )
  .get("/browse/info/answerSynonyms", (context) =>
    success(context, { answerSynonyms: [{ synonyms: ["photo synthesis", "photosynthesis"] }] }),
  );
