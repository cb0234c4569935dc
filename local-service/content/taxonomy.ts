import { Hono } from "hono";
import type { ConceptNode } from "../../src/assessment/authored.ts";
import type { Collection } from "../../src/content/collections.ts";
import type { ServiceContext } from "../context.ts";
import { errors, refuse, success } from "../replies.ts";
import { findConcept } from "../samples/concepts.ts";
import { publishedCollections } from "./collections.ts";

/** The taxonomy service, under /taxonomy: the concepts and their place among the subjects. */
export const taxonomy = new Hono<ServiceContext>()
  .get("/get/info/concept/:concept", (context) => {
    const concept = conceptRecord(context.req.param("concept"));
    return concept ? success(context, concept) : refuse(context, errors.notFound);
  })
  .get("/collections/published", (context) => {
    const collections: Collection[] = publishedCollections(context.req.query("encodedIDs")?.split(","));
    return success(context, { collections });
  });

export function conceptRecord(encodedID: string): ConceptNode | undefined {
  const concept = findConcept(encodedID);
  if (!concept) return undefined;
  const { name, handle, branch } = concept;
  return { encodedID: concept.encodedID, name, handle, branch: { name: branch.name } };
}
