/*
 * Routes that hand out questions and judge the answers. Within an attempt, a request first brings
 * in the previous answer, then may lift a pause, and only then gets its question, so each step
 * sees what the one before it changed. Outside an attempt, a question is served by its own ID or
 * found again by that of its instance, and an answer can be judged without being added to any
 * attempt. Refusals are replies too, built by `refuse` with an entry of `errors`.
 */
import { Hono } from "hono";
import { previewGrader } from "../../src/assessment/grading/graders.ts";
import type { AssessmentProperties } from "../../src/assessment/properties.ts";
import type { AnswerResult, EvalResponse, QuestionInstance } from "../../src/assessment/records.ts";
import { type HandedIn, verdictOn } from "../attempts/attempt.ts";
import type { ServiceContext } from "../context.ts";
import { encoded, encodedText } from "../encoded.ts";
import { learnerOf, signedIn } from "../members/session.ts";
import { evalDataOf, instanceOf } from "../questions/served.ts";
import { answerSynonyms } from "../questions/synonyms.ts";
import { errors, refuse, success } from "../replies.ts";
import { attemptAsked } from "./attempt-asked.ts";
import { shownInAttempt } from "./records.ts";

const properties: AssessmentProperties[] = [
  { key: "adaptive", properties: { noOfCorrectAnswersToComplete: 10 } },
];

/** Questions go out one by one, and answers come back. */
export const questions = new Hono<ServiceContext>()
  .post("/render/questionInstance/test/:test/:sequence/:attempt", (context) => {
    const { service, form } = context.var;
    // Gives either the attempt or a finished refusal, which goes back as it is.
    const attempt = attemptAsked(context);
    if (attempt instanceof Response) return attempt;

    // The previous answer comes along where it wasn't sent by itself.
    const previous = encoded<HandedIn>(form.evalResultEnc);
    // Has to come before the checks below: this answer may be the wrong one that makes the attempt
    // stuck, and it can change progress and the next question.
    if (previous?.userInput !== undefined) attempt.answer(previous);

    // Has to come before the check of `isStuck`, or a learner who chose to go on would be refused
    // again.
    if (form.resumeActivity === "true") attempt.resume();
    // Guests don't get the diagnostic, for which they would have to sign up.
    const { tests } = service;
    // Only the first concept of the test is looked up. Without a diagnostic to offer, a stuck
    // learner isn't paused but simply gets the next question.
    const hasDiagnostic = tests.ofConcept(attempt.test.encodedIDs[0]!, "diagnostic practice") !== undefined;
    if (attempt.isStuck && hasDiagnostic && signedIn(context)) {
      return refuse(context, errors.practicePaused, { pointsAndAwards: attempt.progress });
    }

    const sequence = Number(context.req.param("sequence"));
    // A quiz ends when it is submitted. Other types of test aren't cut off here, so for them
    // `questionAt` alone decides whether a question is left.
    const isOver = attempt.test.type === "quiz" && attempt.submittedAt;
    const served = isOver ? undefined : attempt.questionAt(sequence);
    if (!served) {
      return refuse(context, errors.questionsExhausted, {
        modalitiesAvailablity: { lesson: 1 },
        pointsAndAwards: attempt.progress,
      });
    }
    const asked = { evalData: form.evalData === "true", solution: form.withSolution === "true" };
    return success(context, shownInAttempt(attempt, sequence, served, asked) satisfies QuestionInstance);
  })
  .post("/render/questionInstance/test/:test/:question", (context) => {
    const { service, form } = context.var;
    const test = service.tests.find(context.req.param("test"));
    // An unknown test and an unknown question both end up as -1. Sequence numbers count from 1, so
    // the question at index 0 gets number 1.
    const item = test?.questions.findIndex(({ id }) => id === context.req.param("question")) ?? -1;
    if (!test || item < 0) return refuse(context, errors.notFound);
    const sequence = item + 1;
    const attempt = service.attempts.start(test, learnerOf(context));
    // The fields after the spread replace those of the same name from the instance. The ID of the
    // attempt goes along as `testScoreID`, which the client has no other way to learn from this
    // reply.
    return success(context, {
      ...shownInAttempt(attempt, sequence, attempt.questionAt(sequence)!, {
        evalData: false,
        solution: form.withSolution === "true",
      }),
      sequence,
      itemSequence: sequence,
      testScoreID: attempt.id,
    } satisfies QuestionInstance);
  })
  .post("/render/questionInstance", (context) => {
    const { form, service } = context.var;
    const question = service.authored.question(form.qID);
    // An authored question found by `qID` wins and is served now; otherwise `qIID` has to name an
    // instance that was served before.
    const served = question ? service.questions.serve(question) : service.questions.find(form.qIID);
    if (!served) return refuse(context, errors.notFound);
    return success(
      context,
      instanceOf(served, { evalData: form.evalData === "true" }) satisfies QuestionInstance,
    );
  })
  // Also for the page of a single arithmetic exercise, which needs the evaluation data unenciphered.
  .get("/render/questionInstance", (context) => {
    const question = context.var.service.authored.question(context.req.query("qID"));
    if (!question) return refuse(context, errors.notFound);
    const served = context.var.service.questions.serve(question);
    // Only the word "false", in upper or lower case, asks for plain data. Without the parameter,
    // the data stays enciphered.
    const isPlain = /^false$/i.test(context.req.query("encryptEval") ?? "");
    const instance = instanceOf(served, { evalData: !isPlain });
    const { questionType, questionData } = context.var.service.authored.find(question.id) ?? {};
    // The plain data replaces the enciphered data, which `instanceOf` was told to leave out in
    // that case, so a reply never carries both.
    return success(context, {
      ...instance,
      ...(isPlain && { evalData: evalDataOf(served) }),
      ...(questionType?.name === "geometry-interactive" && { questionData }),
    });
  })
  .get("/get/info/questionInstance/:instance", (context) => {
    const served = context.var.service.questions.find(context.req.param("instance"));
    return served
      ? success(context, instanceOf(served, { evalData: false }))
      : refuse(context, errors.notFound);
  })
  .post("/submit/answer/:attempt/:sequence", (context) => {
    const { form } = context.var;
    const attempt = attemptAsked(context);
    if (attempt instanceof Response) return attempt;
    const result = attempt.answer({
      questionInstanceID: form.questionInstanceID,
      sequence: context.req.param("sequence"),
      userInput: encodedText(form.userInputEnc),
      timeSpent: form.timeSpent,
    });
    // Has to be checked before the next line: "too late" is a non-empty string and would pass
    // there for a result.
    if (result === "too late") return refuse(context, errors.notFound);
    return result ? success(context, result satisfies AnswerResult) : refuse(context, errors.refused);
  })
  .post("/evaluate/answer", (context) => {
    const { service, form } = context.var;
    const served = service.questions.find(form.qIID);
    // Needs no attempt, only a served question. If that isn't found, `verdict` stays undefined and
    // the request is refused.
    const verdict = served && verdictOn(served, encodedText(form.userInputEnc), previewGrader);
    return verdict ? success(context, verdict satisfies EvalResponse) : refuse(context, errors.refused);
  })
  .post("/create/questionError", (context) => success(context))
  .get("/get/info/conceptvideos/:concepts", (context) => success(context, { conceptVideos: [], total: 0 }))
  .get("/get/properties", (context) => success(context, { properties }))
  .get("/browse/info/answerSynonyms", (context) => success(context, { answerSynonyms }));
