/*
 * Joins the content routes into one app and answers the questions about concepts itself. An id
 * from the path is first turned into sample concepts; their place in the tree, resources, practice
 * and collections are then gathered from the samples and the service context. The narrower
 * subjects, such as assignments, search and pictures, are separate apps mounted at the same root,
 * so their paths must not collide with those here.
 */
import { Hono } from "hono";
import type { ModalityDetails, ZembraTypeCounts } from "../../src/content/concepts.ts";
import { readConceptHandle } from "../../src/runtime/address/concept-handle.ts";
import type { ServiceContext } from "../context.ts";
import { memberRecord, signedIn } from "../members/session.ts";
import { notifications } from "../notifications/index.ts";
import type { Test } from "../practices/test.ts";
import { errors, failure, refuse, success } from "../replies.ts";
import { type Concept, findConcept, movedConcepts } from "../samples/concepts.ts";
import { ownConcepts } from "../samples/own-concepts.ts";
import { resourcesOf } from "../samples/resources.ts";
import { assignments } from "./assignments.ts";
import { catalogue } from "./catalogue.ts";
import type { Collections } from "./collections.ts";
import { domainOf } from "./domain.ts";
import { emails } from "./emails.ts";
import { library } from "./library.ts";
import { pictures } from "./pictures.ts";
import { resourceRecord, resources } from "./resources.ts";
import { search } from "./search.ts";
import { standards } from "./standards.ts";
import { conceptRecord } from "./taxonomy.ts";
import { turnIns } from "./turn-in.ts";

const languages = [
  { code: "en", name: "English" },
  { code: "es", name: "Spanish" },
  { code: "pt-br", name: "Portuguese (Brazil)" },
  { code: "sh", name: "Serbo-Croatian" },
];

/** The content service, under /vbd. */
export const content = new Hono<ServiceContext>()
  .get("/get/detail/my", (context) => {
    const member = signedIn(context);
    if (!member) return refuse(context, errors.contentNotSignedIn);
    return success(context, memberRecord(member));
  })
  .get("/browse/modality/artifact/:encodedID", (context) => {
    const asked = context.req.param("encodedID");
    // The parameter is looked up whole, before it is split at commas, so a moved id is redirected
    // only when it is asked for alone. The client then has to ask again with the new id.
    const encodedID = movedConcepts[asked.toUpperCase()];
    if (encodedID) return refuse(context, errors.conceptMoved, { redirectedConcept: { encodedID } });
    const { collection: handle } = readConceptHandle(context.req.query("conceptCollectionHandle") ?? "");
    const found = conceptsAsked(asked).map((concept) => {
      // The place is given only for the collection named in the query; a concept outside it is
      // still in the results, without the `collection` field.
      const collection = context.var.service.collections
        .placesOf(concept.encodedID)
        .find((place) => place.collectionHandle === handle);
      return {
        ...domainOf(concept),
        ...countsOf(concept),
        descendantOf: { encodedID: concept.topic.id },
        ...(collection && { collection }),
      };
    });
    return success(context, { results: found });
  })
  .get("/get/minimal/modalities/:encodedID", (context) => {
    // Just the first known concept counts. Unknown ids are skipped on the way, so an unknown id
    // followed by SCI.ESC.120 answers for SCI.ESC.120.
    const [concept] = conceptsAsked(context.req.param("encodedID"));
    if (!concept) return failure(context, errors.notFound, "There is no such concept.");
    const { modalities: types, pageSize } = context.req.query();
    const { tests, collections } = context.var.service;
    const practice = tests.ofConcept(concept.encodedID);
    // The practice stands before the resources, so pageSize=1 gives the practice of a concept that
    // has one. Types are filtered before the cut, so a page fills up with wanted entries. A
    // pageSize that is missing, zero or not a number means 10.
    const modalities = [
      ...(practice ? [practiceModality(concept, practice, collections)] : []),
      ...resourcesOf(concept).map((resource) => resourceRecord(concept, resource)),
    ]
      .filter(({ artifactType }) => !types || types.split(",").includes(artifactType))
      .slice(0, Number(pageSize) || 10);
    return success(context, { domain: { ...domainOf(concept), modalities } } satisfies ModalityDetails);
  })
  .get("/get/info/asmtquiz/:quiz", (context) => {
    const quiz = context.var.service.tests.find(context.req.param("quiz"));
    // One test covers both an unknown handle and a practice asked for as a quiz.
    if (quiz?.type !== "quiz") return refuse(context, errors.notFound);
    const { handle, title, owner } = quiz;
    return success(context, {
      asmtquiz: { handle, title, perma: `/asmtquiz/${handle}/user:${owner}` },
    });
  })
  .get("/get/info/browseTerm/:concept", (context) => {
    // The parameter spans a single path segment, so the longer descendants path is not caught here
    // and still reaches the catalogue.
    const asked = context.req.param("concept");
    // The catalogue is asked first, so its concept wins over a member's own with the same id. Own
    // concepts must match the id exactly, including case.
    const concept = conceptRecord(asked) ?? ownConcepts.find(({ encodedID }) => encodedID === asked);
    return concept ? success(context, concept) : refuse(context, errors.notFound);
  })
  .get("/get/info/languages", (context) => success(context, { languages, total: languages.length }))
  .post("/register/device", (context) => {
    const { uuid, pushIdentifier } = context.var.form;
    if (!uuid || !pushIdentifier) {
      return failure(context, errors.refused, "A device needs uuid and pushIdentifier.");
    }
    return success(context);
  })
  .route("/", catalogue)
  .route("/", emails)
  .route("/", notifications)
  .route("/", search)
  .route("/", assignments)
  .route("/", turnIns)
  .route("/", library)
  .route("/", resources)
  .route("/", standards)
  .route("/", pictures);

/** Several ids come joined by commas. */
function conceptsAsked(encodedIDs: string): Concept[] {
  // An unknown id gives an empty list, which flatMap removes, so the result may be shorter than
  // the request or empty. Order and repeated ids are kept.
  return encodedIDs.split(",").flatMap((id) => findConcept(id) ?? []);
}

/** How many resources of each type there are, and how many of them are the maker's. */
function countsOf(concept: Concept) {
  // A practice comes from the concept itself and not from its resources, so it is entered before
  // the loop.
  const counts: Partial<ZembraTypeCounts> = {
    asmtpractice: concept.hasPractice ? { asmtpractice: 1 } : undefined,
  };
  // Each type holds a count under its own name again: two lessons go from { lesson: 1 } to {
  // lesson: 2 }, and the entry is made at the first one.
  for (const { type } of resourcesOf(concept)) counts[type] = { [type]: (counts[type]?.[type] ?? 0) + 1 };
  // Both fields share one object, so every resource counted is also counted as the maker's.
  return { modalityCount: counts, zembraModalityCount: counts };
}

/**
 * Gives a practice the field names that resourceRecord gives a resource, so both fit in one list
 * and the filter on `artifactType` works for either. Unlike a resource, it names the collections
 * of its concept.
 */
function practiceModality(concept: Concept, { id, handle, title }: Test, collections: Collections) {
  return {
    _id: id,
    artifactID: id,
    artifactType: "asmtpractice",
    handle,
    title,
    perma: `/asmtpractice/${handle}`,
    creator: "Zembra",
    domain: domainOf(concept),
    collections: collections.placesOf(concept.encodedID),
  };
}
