import { Hono } from "hono";
import type { ServiceContext } from "../context.ts";
import { objectId } from "../ids.ts";
import { success } from "../replies.ts";
import { type Concept, findConcept } from "../samples/concepts.ts";
import { domainOf } from "./domain.ts";

/** Every concept has a lesson, and an example from daily life. */
const kinds = [
  { type: "lesson", title: (name: string) => `${name}: the idea in ten minutes`, share: 92 },
  { type: "rwa", title: (name: string) => `${name} in daily life`, share: 84 },
];

/** What a learner may read or watch about a concept. */
export const resources = new Hono<ServiceContext>()
  .get("/get/recommendations", (context) => {
    const concept = findConcept(context.req.query("encodedID")?.split(",")[0] ?? "");
    const types = context.req.query("modalityTypes")?.split(",");
    const modalities = concept ? resourcesOf(concept) : [];
    const wanted = modalities.filter(({ type }) => !types || types.includes(type.name));
    return success(context, { modalities: wanted.slice(0, Number(context.req.query("pageSize")) || 5) });
  })
  .get("/record/userAction", (context) => success(context));

function resourcesOf(concept: Concept) {
  return kinds.map(({ type, title, share }) => {
    const id = objectId(`${type}/${concept.encodedID}`);
    const handle = `${concept.handle}-${type}`;
    return {
      id,
      artifactID: id,
      artifactType: type,
      handle,
      title: title(concept.name),
      type: { name: type },
      perma: `/${type}/${handle}`,
      assessmentScore: share,
      domain: domainOf(concept),
      collections: [],
    };
  });
}
