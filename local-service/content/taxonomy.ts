/*
 * Looks up concepts, collections and subjects for the taxonomy's paths. Concepts come from the
 * samples, while the request's `collections` store tells where each of them stands; the handlers
 * join the two and then filter. `conceptRecord` is the one place that turns a sample concept into
 * the record sent out, and it is exported for use elsewhere. What can't be found is answered with
 * `errors.notFound`.
 */
import { Hono } from "hono";
import type { ConceptNode } from "../../src/assessment/authored/index.ts";
import type { Collection, PublishedConcepts, SubjectName } from "../../src/content/collections.ts";
import type { ServiceContext } from "../context.ts";
import { errors, refuse, success } from "../replies.ts";
import { concepts, findConcept } from "../samples/concepts.ts";
import { matches } from "./search.ts";

/** The taxonomy service, under /taxonomy: the concepts and their place among the subjects. */
export const taxonomy = new Hono<ServiceContext>()
  .get("/get/info/concept/:concept", (context) => {
    const concept = conceptRecord(context.req.param("concept"));
    return concept ? success(context, concept) : refuse(context, errors.notFound);
  })
  .get("/collections/published", (context) => {
    // Without the parameter this stays undefined, which differs from a list that names no concept.
    const asked = context.req.query("encodedIDs")?.split(",");
    const collections: Collection[] = context.var.service.collections.published(asked);
    return success(context, { collections });
  })
  .get("/collections/search", (context) => {
    const { query = "", limit, offset: from } = context.req.query();
    const offset = Number(from) || 0;
    // Each concept is spread into its entries in collections, so `total` counts entries, not
    // concepts. It is the entry's title that must match, and a blank query finds nothing, because
    // `matches` wants at least one word.
    const found = concepts
      .flatMap((concept) => context.var.service.collections.found(concept))
      .filter(({ title }) => matches(title, query));
    return success(context, {
      collections: found.slice(offset, offset + (Number(limit) || 10)),
      total: found.length,
      offset,
    } satisfies PublishedConcepts);
  })
  .get("/get/info/subjects", (context) => {
    const subjects: SubjectName[] = [
      { shortname: "MAT", name: "Mathematics" },
      { shortname: "SCI", name: "Science" },
      { shortname: "ELA", name: "English Language Arts" },
      { shortname: "SOC", name: "Social Studies" },
      { shortname: "TEC", name: "Technology" },
      { shortname: "ENG", name: "Engineering" },
    ];
    // All the subjects go out whatever `pageSize` says; `limit` only repeats it, or 10.
    return success(context, { subjects, offset: 0, limit: Number(context.req.query("pageSize")) || 10 });
  })
  .get("/collection/:collection/descendant/:concept", (context) => {
    // Each of the two path segments is itself written like a query: "collectionHandle=algebra" is
    // parsed so that `get` can return "algebra".
    const [handle, concept] = [context.req.param("collection"), context.req.param("concept")].map(
      (item) => new URLSearchParams(item),
    );
    const collection = context.var.service.collections.find(handle!.get("collectionHandle") ?? "");
    const absoluteHandle = concept!.get("absoluteCollectionDescendantHandle");
    // The same concept may stand in several collections, so both the collection's handle and the
    // absolute handle must agree.
    const found = concepts
      .flatMap((one) => context.var.service.collections.found(one))
      .find((one) => one.collectionHandle === collection?.handle && one.absoluteHandle === absoluteHandle);
    if (!collection || !found) return refuse(context, errors.notFound);
    return success(context, { collection: { title: collection.title, descendantCollection: found } });
  });

/**
 * Passes on only these fields, with the branch cut down to its name, so a field added to the
 * samples doesn't reach clients by itself. Undefined for an unknown id.
 */
export function conceptRecord(encodedID: string): ConceptNode | undefined {
  const concept = findConcept(encodedID);
  if (!concept) return undefined;
  const { name, handle, branch } = concept;
  return { encodedID: concept.encodedID, name, handle, branch: { name: branch.name } };
}
