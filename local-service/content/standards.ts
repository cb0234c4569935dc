/*
 * Serves the sample standards to two kinds of callers. `standards` gives a filtered and paged
 * list, a single standard by its id, and the subjects that occur. `standardLists` narrows step by
 * step: a subject leads to its boards, and a subject with a board to its grades. Everything is
 * worked out from `listedStandards` on each request, and `unique` removes the repeats that arise
 * where several standards share a subject, board or grade.
 */
import { Hono } from "hono";
import type { ListedStandard, ListedStandards } from "../../src/content/standards.ts";
import type { ServiceContext } from "../context.ts";
import { pageOf } from "../paging.ts";
import { errors, refuse, success } from "../replies.ts";
import { listedStandards } from "../samples/listed-standards.ts";

/** The standards by themselves, as teachers look through them. */
export const standards = new Hono<ServiceContext>()
  .get("/browse/standards", (context) => {
    const { title = "", subjects, grades, standardBoardIDs } = context.req.query();
    const text = title.trim().toLowerCase();
    // All filters that were given must hold, and a missing one lets every standard through. An
    // empty title does too, since each text includes the empty one.
    const found = listedStandards.filter(
      (standard) =>
        `${standard.title} ${standard.description}`.toLowerCase().includes(text) &&
        (!subjects || standard.subject === subjects) &&
        (!grades || standard.grades.includes(grades)) &&
        (!standardBoardIDs || String(standard.standardBoard.id) === standardBoardIDs),
    );
    const { items, total } = pageOf(context, found, 25);
    return success(context, { standards: items, total } satisfies ListedStandards);
  })
  .get("/get/info/standard/:id", (context) => {
    // Path parameters are text, so the id is turned into text as well; "07" wouldn't find 7.
    const found = listedStandards.find(({ id }) => String(id) === context.req.param("id"));
    return found ? success(context, found satisfies ListedStandard) : refuse(context, errors.notFound);
  })
  .get("/get/info/subjects/correlated", (context) =>
    success(context, {
      subjects: unique(
        listedStandards.map(({ subject }) => subject),
        (name) => name,
      ).map((name) => ({ name })),
    }),
  );

/** The lists of standards that the web site itself serves. */
export const standardLists = new Hono<ServiceContext>()
  .get("/ajax/standards/:subject/states/", (context) => {
    const boards = standardsOf(context.req.param("subject")).map(({ standardBoard }) => standardBoard);
    return context.json({ data: { states: unique(boards, ({ id }) => id) } });
  })
  .get("/ajax/standards/:subject/:board/grades/", (context) => {
    const { subject, board } = context.req.param();
    // An unknown subject or board ends in an empty list of grades, not in a refusal.
    const grades = standardsOf(subject)
      .filter(({ standardBoard }) => String(standardBoard.id) === board)
      .flatMap(({ grades }) => grades);
    return context.json({ data: { grades: unique(grades, (name) => name).map((name) => ({ name })) } });
  });

const standardsOf = (subject: string) => listedStandards.filter((standard) => standard.subject === subject);

/**
 * A Map keeps the place of a key's first item but the value of its last: items a1, b, a2, where a1
 * and a2 share a key, become a2, b.
 */
const unique = <Item>(items: Item[], key: (item: Item) => unknown): Item[] => [
  ...new Map(items.map((item) => [key(item), item])).values(),
];
