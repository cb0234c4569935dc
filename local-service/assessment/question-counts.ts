/*
 * Counts the questions that quizzes can take, by type and level, for a whole collection or for a
 * list of concepts. Both routes draw on the bank through quizPool and, when asked, on the member's
 * own questions through ownQuestions; typeCounts turns each list into numbers. The two sources
 * stay in separate fields and are not added up here.
 */
import { type Context, Hono } from "hono";
import type { CountedNode, LevelCounts, TypeCounts } from "../../src/assessment/authored/index.ts";
import { QUIZ_TYPES } from "../../src/assessment/authored/quiz-questions.ts";
import type { ConceptCounts, QuestionCounts } from "../../src/assessment/authored/quizzes.ts";
import { conceptHandle } from "../../src/runtime/address/concept-handle.ts";
import type { ServiceContext } from "../context.ts";
import { signedIn } from "../members/session.ts";
import { poolOf, type Question } from "../questions/bank.ts";
import { errors, refuse, success } from "../replies.ts";
import { branchHandle, concepts, findConcept } from "../samples/concepts.ts";

type Counted = Pick<Question, "type" | "level">;

/** How many questions there are for quizzes. */
export const questionCounts = new Hono<ServiceContext>()
  .get("/browse/info/question/counts/collection/:collection", (context) => {
    const handle = context.req.param("collection").toLowerCase();
    const { collections } = context.var.service;
    // A handle that is no collection is tried as a branch, whose concepts are then taken. One that
    // fits neither leaves the list empty and is refused below.
    const ids = collections.find(handle)
      ? collections.conceptsInOrder(handle)
      : concepts.filter(({ branch }) => branchHandle(branch).toLowerCase() === handle).map(idOf);
    if (ids.length === 0) return refuse(context, errors.notFound);
    const contains: CountedNode[] = ids.map((encodedID) => {
      // The assertion relies on each id being a known concept; an unknown one would make this line
      // throw.
      const { name, handle: own } = findConcept(encodedID)!;
      const privateQuestionsCount = typeCounts(ownQuestions(context, encodedID));
      return {
        encodedID,
        title: name,
        handle: conceptHandle(handle, own.toLowerCase()),
        questionsCount: { encodedID, ...typeCounts(quizPool(encodedID)) },
        ...(asksForPrivate(context) && { privateQuestionsCount }),
      };
    });
    // Types repeat in this list, but as keys of the object below they fall together, so each is
    // named once.
    const types = ids.flatMap((encodedID) => quizPool(encodedID).map(({ type }) => type));
    return success(context, {
      questionTypes: Object.fromEntries(types.map((type) => [type, true])),
      questionsCount: { contains },
    } satisfies QuestionCounts);
  })
  .get("/browse/info/question/counts/:concepts", (context) => {
    const questionsCount = context.req
      .param("concepts")
      .split(",")
      .map((encodedID) => ({
        encodedID,
        ...typeCounts(quizPool(encodedID)),
        ...(asksForPrivate(context) && {
          privateQuestionsCount: typeCounts(ownQuestions(context, encodedID)),
        }),
      }));
    return success(context, { questionsCount } satisfies ConceptCounts);
  });

const idOf = ({ encodedID }: { encodedID: string }) => encodedID;
/**
 * The list is widened to strings because its includes would otherwise accept just its own members.
 */
const isForQuizzes = ({ type }: Counted) => (QUIZ_TYPES as readonly string[]).includes(type);

/** The questions of the bank that a quiz takes. */
export const quizPool = (encodedID: string) => poolOf([encodedID]).filter(isForQuizzes);

/** Those that the member has written and finished, for quizzes of their own. */
export function ownQuestions(context: Context<ServiceContext>, encodedID: string): Question[] {
  const member = signedIn(context);
  // Guests get an empty list, so their private counts are empty instead of an error.
  return member ? context.var.service.authored.of(member, encodedID).filter(isForQuizzes) : [];
}

const asksForPrivate = (context: Context) => context.req.query("privateQuestionsCount") === "true";

function typeCounts(questions: Counted[]): TypeCounts {
  const counts: TypeCounts = {};
  for (const { type, level } of questions) {
    // The first question of a type starts all three levels at 0: two easy and one hard
    // "true-false" give easy 2, medium 0, hard 1. A type without questions has no entry at all.
    const levels: LevelCounts = counts[type] ?? { easy: 0, medium: 0, hard: 0 };
    counts[type] = { ...levels, [level]: levels[level] + 1 };
  }
  return counts;
}
