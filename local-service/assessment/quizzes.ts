/*
 * Lists, shows, creates, changes, copies and deletes tests, and offers the questions to fill a
 * quiz with. Creating and updating both build a quiz from the form and pass it to `keep`, which
 * stores it only if nothing speaks against it. Updating and deleting first go through `ownQuiz`,
 * so that a quiz of somebody else looks as if it didn't exist. `sourcesOf` ties the quiz builder
 * to the question bank, the member's own questions and the handles in use, while `detailOf` shapes
 * the reply wherever a whole test is sent back.
 */
import { type Context, Hono } from "hono";
import type { AuthoredQuestion, AuthoredTest, QuestionSet } from "../../src/assessment/authored/index.ts";
import { conceptHandle } from "../../src/runtime/address/concept-handle.ts";
import type { ServiceContext } from "../context.ts";
import { signedIn } from "../members/session.ts";
import { pageOf } from "../paging.ts";
import { changedBy, quizFrom, refusalOf, type Sources } from "../practices/quizzes.ts";
import type { Test } from "../practices/test.ts";
import type { Question } from "../questions/bank.ts";
import { errors, failure, refuse, success } from "../replies.ts";
import { branchHandle, findConcept } from "../samples/concepts.ts";
import { ownQuestions, quizPool } from "./question-counts.ts";
import { testRecord } from "./records.ts";

/** Members put their own quizzes together from the questions of the bank. */
export const quizzes = new Hono<ServiceContext>()
  .get("/browse/info/tests", (context) => {
    const ownedByMe = context.req.query("ownedByMe");
    const owner = ownedByMe && signedIn(context)?.login;
    // With `ownedByMe`, tests of every type are listed if the owner matches; without it, practices
    // and quizzes of all owners.
    const found = context.var.service.tests
      .all()
      .filter((test) => (ownedByMe ? test.owner === owner : ["practice", "quiz"].includes(test.type)))
      // The member's own by their last change, all others by their number of questions.
      .toSorted((one, other) =>
        ownedByMe ? changedAt(other) - changedAt(one) : other.questions.length - one.questions.length,
      );
    const { items, total } = pageOf(context, found, 12);
    return success(context, { total, tests: items.map(testRecord) });
  })
  .get("/get/detail/test/:test{.+}", (context) => {
    // The pattern in the route lets the name contain slashes, as in "quiz/Lines-and-Slopes/ben".
    const test = context.var.service.tests.find(context.req.param("test"));
    if (!test) return refuse(context, errors.notFound);
    // The parameter only has to be present; its value doesn't matter.
    const withQuestions = context.req.query("itemDetails") !== undefined;
    return success(context, { test: detailOf(context, test, withQuestions) });
  })
  .post("/create/test", (context) => {
    const { form } = context.var;
    const member = signedIn(context);
    if (!member) return refuse(context, errors.notSignedIn);
    return keep(context, quizFrom(form, member.login, sourcesOf(context)));
  })
  .post("/update/test/:test", (context) => {
    const quiz = ownQuiz(context);
    if (!quiz) return refuse(context, errors.notFound);
    // The quiz goes along to `sourcesOf` so that its own handle doesn't count as taken when the
    // member keeps it.
    return keep(context, changedBy(context.var.form, quiz, sourcesOf(context, quiz)));
  })
  .post("/copy/test/:test", (context) => {
    const { service, form } = context.var;
    const original = service.tests.find(context.req.param("test"));
    const member = signedIn(context);
    if (!original || !member) return refuse(context, errors.notFound);
    // A whole quiz is built from the form, but only its identity is used: questions, sets and
    // policies stay those of the original. The spread is shallow, so both tests share the same
    // lists, and changing one in place would change the other.
    const { id, handle, title, owner } = quizFrom(form, member.login, sourcesOf(context));
    const copy = { ...original, id, handle, title, owner };
    service.tests.keep(copy);
    return success(context, { test: detailOf(context, copy) });
  })
  .post("/delete/test/:test", (context) => {
    const quiz = ownQuiz(context);
    // The same reply for a missing quiz and for one that belongs to somebody else.
    if (!quiz) return refuse(context, errors.notFound);
    context.var.service.tests.remove(quiz);
    return success(context);
  })
  .post("/export/test/:test{.+}", (context) => {
    const test = context.var.service.tests.find(context.req.param("test"));
    return test ? success(context) : refuse(context, errors.notFound);
  })
  .get("/browse/info/questions/:types", (context) => {
    const { service } = context.var;
    const { eids = "", includeQuestionsIn = "", pageSize = 200 } = context.req.query();
    const types = context.req.param("types").split(",");
    const concepts = eids.split(",");
    // A question may turn up here and in the quiz as well; the map below sorts that out.
    const about = concepts.flatMap((encodedID) => sourcesOf(context).about(encodedID));
    const inQuiz = service.tests.find(includeQuestionsIn)?.questions ?? [];
    // Keyed by ID, so that each question appears once. The quiz's own questions come first and
    // keep their place: with a and b in the quiz and b and c about the concept, the order is a, b,
    // c.
    const found = new Map(
      [...inQuiz.filter(({ concept }) => concepts.includes(concept)), ...about]
        .filter(({ type }) => types.includes(type))
        .map((question) => [question.id, question]),
    );
    // The cut comes before the records are looked up. Questions whose record is gone drop out
    // afterwards, so fewer than `pageSize` may be sent, while `total` still counts them.
    const questions = [...found.values()]
      .slice(0, Number(pageSize))
      .flatMap((question) => authored(context, question) ?? []);
    return success(context, { questions, total: found.size });
  });

/**
 * Milliseconds of the last change, or of the creation if there was none. A test with neither date
 * gets 0 and so goes to the end of the member's list.
 */
const changedAt = ({ updated, created }: Test): number => (updated ?? created)?.getTime() ?? 0;

/** What is needed to make a member's quiz. A quiz may keep its own handle. */
function sourcesOf(context: Context<ServiceContext>, quiz?: Test): Sources {
  const { tests, authored } = context.var.service;
  const login = signedIn(context)?.login;
  return {
    find: (id) => authored.question(id),
    about: (encodedID) => [...quizPool(encodedID), ...ownQuestions(context, encodedID)],
    isTaken(handle) {
      // For a new quiz, `quiz?.id` is undefined, so another quiz with this handle always counts.
      // Case makes no difference: "Slopes" is taken if there is a "slopes".
      const other = tests.find(`quiz/${handle}/${login}`);
      // `find` also knows handles that quizzes had before. These can be taken.
      return (
        other !== undefined && other.id !== quiz?.id && other.handle.toLowerCase() === handle.toLowerCase()
      );
    },
  };
}

function keep(context: Context<ServiceContext>, quiz: Test): Response {
  // Checked before anything is stored, so a refused change leaves the kept quiz as it was.
  const refusal = refusalOf(quiz);
  if (refusal) return failure(context, errors.refused, refusal);
  context.var.service.tests.keep(quiz);
  return success(context, { test: detailOf(context, quiz) });
}

/** The quiz that the request names, if it is the member's own: nobody else may change it. */
function ownQuiz(context: Context<ServiceContext>): Test | undefined {
  const quiz = context.var.service.tests.find(context.req.param("test") ?? "");
  return quiz && quiz.owner === signedIn(context)?.login ? quiz : undefined;
}

function detailOf(context: Context<ServiceContext>, test: Test, withQuestions = false) {
  const sets = test.sets ?? [];
  const places = sets.map((set) => placeOf(context, set));
  // `places` runs parallel to `sets`, with undefined where a concept stands in no collection. The
  // gaps must stay until here, or the indexes would no longer match.
  const itemsInput = sets.map((set, index) => {
    const concept = findConcept(set.encodedID);
    const { name = "", handle = "", branch } = concept ?? {};
    const place = places[index];
    // `questionsCount` tells how many questions the concept offers this member at each level, not
    // how many the quiz has taken from it.
    return {
      ...set,
      questionsCount: levelsOf(sourcesOf(context).about(set.encodedID)),
      conceptNode: { name, handle, branch: { handle: branch ? branchHandle(branch) : "" } },
      ...(place && { conceptCollection: { title: name, handle: place.handle } }),
    };
  });
  // An item keeps its ID even when `object` is undefined, either because no details were asked for
  // or because the question was deleted. The two lists from `places` leave out the gaps, so their
  // indexes needn't match those of `itemsInput`.
  return {
    ...testRecord(test),
    description: test.description ?? "",
    items: test.questions.map((question) => ({
      id: question.id,
      object: withQuestions ? authored(context, question) : undefined,
    })),
    itemsInput,
    collectionCreatorIDs: places.flatMap((place) => place?.creatorID ?? []),
    conceptCollectionHandles: places.flatMap((place) => place?.handle ?? []),
  } satisfies AuthoredTest;
}

/** Where the concept of a set stands: in the collection from which it was chosen, or in any. */
function placeOf(context: Context<ServiceContext>, { encodedID, conceptCollectionHandle }: QuestionSet) {
  const places = context.var.service.collections.placesOf(encodedID).map((place) => ({
    handle: conceptHandle(place.collectionHandle, place.conceptCollectionAbsoluteHandle),
    creatorID: place.collectionCreatorID,
  }));
  // Falls back to the first place if the set names no collection or one that no longer holds the
  // concept; undefined if there is no place at all.
  return places.find(({ handle }) => handle === conceptCollectionHandle) ?? places[0];
}

/** The author of all questions that no member has written. */
const bankAuthor = { uID: 3, firstName: "Zembra", lastName: "Editor", asmtGroups: ["zembra"] };

/** Undefined once its author has deleted it, though a quiz may still have it. */
function authored(context: Context<ServiceContext>, { id }: Question): AuthoredQuestion | undefined {
  const record = context.var.service.authored.find(id);
  // The record is spread last, so an owner of its own replaces the bank's author.
  return record && { owner: bankAuthor, ...record };
}

function levelsOf(questions: Question[]) {
  // The level must match exactly; a question with another level is counted nowhere.
  const count = (level: string) => questions.filter((question) => question.level === level).length;
  return { easy: count("easy"), medium: count("medium"), hard: count("hard") };
}
