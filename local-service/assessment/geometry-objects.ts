/*
 * Lists the geometry questions that a signed-in member can reuse as figures. The authored
 * questions are narrowed by concept name and by filters, sorted newest first, cut to one page and
 * reduced to a few fields.
 */
import { Hono } from "hono";
import type { GeometryObjects } from "../../src/assessment/authored/geometry-objects.ts";
import type { AuthoredQuestion } from "../../src/assessment/authored/index.ts";
import type { ServiceContext } from "../context.ts";
import { signedIn } from "../members/session.ts";
import { pageOf } from "../paging.ts";
import { errors, refuse, success } from "../replies.ts";

/** The figures that authors can set into their texts. */
export const geometryObjects = new Hono<ServiceContext>().get(
  "/browse/info/questions/geometry-interactive",
  (context) => {
    if (!signedIn(context)) return refuse(context, errors.notSignedIn);
    const { filters = "", conceptName = "" } = context.req.query();
    const wanted = filters.split(";").filter(Boolean);
    const found = context.var.service.authored
      .ofType("geometry-interactive")
      .filter((record) => isAbout(record, conceptName) && meets(record, wanted))
      .toSorted((one, other) => other.created!.localeCompare(one.created!));
    const { items, total } = pageOf(context, found, 16);
    const questions = items.map(({ _id, owner, created, updated, questionData }) => ({
      _id,
      ownerID: String(owner?.uID),
      created,
      updated,
      questionData,
    }));
    return success(context, { questions, total } satisfies GeometryObjects);
  },
);

/**
 * Part of a name is enough, in upper or lower case; without a name everything passes.
 */
const isAbout = ({ conceptNodes = [] }: AuthoredQuestion, name: string): boolean =>
  !name || conceptNodes.some((node) => node.name.toLowerCase().includes(name.toLowerCase()));

/** Each filter names a field and a value; of the same field, one value is enough. */
function meets({ encodedIDs = [], tags }: AuthoredQuestion, filters: string[]): boolean {
  const fields = { encodedIDs, "tags.searchTerms": tags?.searchTerms ?? [] };
  // Different fields must all match:
  // "encodedIDs,MAT.ALG.130;encodedIDs,MAT.ALG.210;tags.searchTerms,pens" asks for either concept
  // together with the term. A filter on another field has no effect.
  return Object.entries(fields).every(([name, values]) => {
    const wanted = filters.filter((filter) => filter.startsWith(`${name},`));
    // The slice skips the field's name and the comma, so a value may contain commas itself. It has
    // to equal an entry exactly, unlike the concept name above.
    return wanted.length === 0 || wanted.some((filter) => values.includes(filter.slice(name.length + 1)));
  });
}
