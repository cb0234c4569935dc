/*
 * Lists the quizzes and practices a member owns and keeps values that pages store under a name.
 * The list is filtered by owner and type, sorted newest first and paged before the records are
 * built, so concepts are looked up for the shown page only. Stored values go through the service's
 * appData, keyed by learner and name.
 */
import { Hono } from "hono";
import type { LibraryQuiz, QuizLibrary } from "../../src/assessment/authored/quizzes.ts";
import type { ServiceContext } from "../context.ts";
import { learnerOf, signedIn } from "../members/session.ts";
import { pageOf } from "../paging.ts";
import type { Test } from "../practices/test.ts";
import { errors, refuse, success } from "../replies.ts";
import { findConcept } from "../samples/concepts.ts";
import { domainOf } from "./domain.ts";

/**
 * The name serves both to filter by the types in the path and to label each record, so the two
 * always agree.
 */
function typeName({ type, isInteractive }: Test): string {
  if (isInteractive) return "asmtpracticeint";
  // Being interactive was decided first, whatever the type. A type other than these two gets an
  // empty name, so asking for a named type never finds it.
  return { quiz: "asmtquiz", practice: "asmtpractice" }[type as string] ?? "";
}

/**
 * A test without a date counts as the oldest and comes last in the list.
 */
const timeOf = ({ created }: Test): number => created?.getTime() ?? 0;

/** The member's own quizzes and concepts, and what pages have stored for them. */
export const library = new Hono<ServiceContext>()
  .get("/get/mylib/info/:types", (context) => {
    const member = signedIn(context);
    if (!member) return refuse(context, errors.contentNotSignedIn);
    const types = context.req.param("types").split(",");
    const owned = context.var.service.tests
      .all()
      .filter((test) => test.owner === member.login && types.includes(typeName(test)))
      .toSorted((one, other) => timeOf(other) - timeOf(one));
    const { items, ...page } = pageOf(context, owned, 12);
    const artifacts: LibraryQuiz[] = items.map((test) => {
      // The first concept alone places a quiz in the subject tree. When it is not found, the
      // record has no `domain`.
      const concept = findConcept(test.encodedIDs[0] ?? "");
      return {
        id: test.id,
        title: test.title,
        summary: test.description ?? "",
        handle: test.handle,
        realm: `user:${test.owner}`,
        type: { name: typeName(test) },
        feedbacks: { voting: { like: test.likes ?? 0 } },
        ...(concept && { domain: domainOf(concept) }),
      };
    });
    return success(context, { ...page, artifacts } satisfies QuizLibrary);
  })
  // The sample quizzes belong to no published collection.
  .get("/get/perma/info/asmtquiz/:handle/:owner", (context) =>
    success(context, { asmtquiz: { collections: [] } }),
  )
  .get("/get/appdata/:name", (context) => {
    // A name under which nothing is stored answers with an empty object, not with a refusal.
    const userdata = context.var.service.appData.get(learnerOf(context), context.req.param("name"));
    return success(context, { userdata: userdata ?? {} });
  })
  .on(["POST", "PUT"], "/save/appdata/:name", async (context) => {
    const name = context.req.param("name");
    // The body replaces the earlier value as a whole; nothing is merged, so a page must send all
    // it wants to keep.
    context.var.service.appData.set(learnerOf(context), name, await context.req.json());
    return success(context);
  });
