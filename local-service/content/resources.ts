/*
 * Gives the resources, covers and standards that belong to a concept, straight from the samples.
 * Recommendations need a member; covers and standards do not. Records are shaped by
 * resourceRecord, which the general content routes use too, so a change to its fields shows in
 * both answers.
 */
import { Hono } from "hono";
import type { ServiceContext } from "../context.ts";
import { signedIn } from "../members/session.ts";
import { errors, refuse, success } from "../replies.ts";
import { type Concept, findConcept } from "../samples/concepts.ts";
import { type Resource, resourcesOf } from "../samples/resources.ts";
import { standards } from "../samples/standards.ts";
import { samplePicture } from "../site/picture.ts";
import { domainOf } from "./domain.ts";

/** What a learner may read or watch about a concept. */
export const resources = new Hono<ServiceContext>()
  .get("/get/recommendations", (context) => {
    if (!signedIn(context)) return refuse(context, errors.contentNotSignedIn);
    // Several ids may come joined by commas, but only the first is used.
    const concept = findConcept(context.req.query("encodedID")?.split(",")[0] ?? "");
    const types = context.req.query("modalityTypes")?.split(",");
    const found = concept ? resourcesOf(concept) : [];
    const wanted = found.filter(({ type }) => !types || types.includes(type));
    // `concept!` holds because an unknown concept leaves `wanted` empty, so the callback never
    // runs without one.
    const modalities = wanted.map((resource) => resourceRecord(concept!, resource));
    // The cut follows the filter by type; a pageSize that is missing, zero or not a number means
    // 5.
    return success(context, { modalities: modalities.slice(0, Number(context.req.query("pageSize")) || 5) });
  })
  .get("/record/userAction", (context) => success(context))
  .get("/get/cover/:type", (context) =>
    context.body(samplePicture(context.req.param("type")), 200, { "Content-Type": "image/svg+xml" }),
  )
  .get("/get/standards", (context) => {
    // The set must be written exactly as in the samples, while the id may come in either case. An
    // unknown set or id gives an empty list.
    const { set = "", eid = "" } = context.req.query();
    return success(context, { standards: standards[set]?.[eid.toUpperCase()] ?? [] });
  });

/**
 * Repeats the id, type and summary under several names, which must stay equal. The cover's address
 * depends on the type alone, so resources of one type share a picture.
 */
export function resourceRecord(
  concept: Concept,
  { id, type, handle, title, summary, hasCover, score }: Resource,
) {
  return {
    _id: id,
    id,
    artifactID: id,
    artifactType: type,
    handle,
    title,
    type: { name: type },
    perma: `/${type}/${handle}`,
    summary,
    excerpt: summary,
    coverImage: hasCover ? `/vbd/get/cover/${type}` : undefined,
    assessmentScore: score,
    domain: domainOf(concept),
    collections: [],
  };
}
