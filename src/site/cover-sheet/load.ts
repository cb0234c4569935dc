import type { ZembraTypeCounts } from "../../content/concepts";
import type { Standard } from "../../content/standards";
import { standardSetOf } from "../../resources/standards/view";
import { siteModule } from "../loader";
import { ask, askForConcept } from "../requests";
import { branchHandleOf } from "../resource-types/address";
import type { ConceptResource } from "../resources";
import { collectionOf, practiceDetails, resourcePage } from "./addresses";
import type { SheetRequest } from "./request";

const service = (path: string): string => (globalThis.webroot_url || "/") + path;

export interface LoadedConcept {
  encodedId: string;
  handle: string;
  title: string;
  counts: ZembraTypeCounts;
}

/** Null when the service has none, undefined when it doesn't answer. */
export async function loadConcept(request: SheetRequest): Promise<LoadedConcept | null | undefined> {
  const { conceptCollectionHandle, collectionHandle, collectionCreatorID } = request;
  const places = [
    conceptCollectionHandle && `&conceptCollectionHandle=${conceptCollectionHandle}`,
    collectionHandle && `&collectionHandle=${collectionHandle}`,
    `&collectionCreatorID=${collectionCreatorID}`,
  ].join("");
  const found = await askForConcept(request.encodedId, (id) =>
    service(`vbd/browse/modality/artifact/${id}?termOnly=true&format=json${places}`),
  );
  if (!found) return found;
  const { handle = "", name = "", modalityCount = {} } = found.concept;
  return { encodedId: found.encodedId, handle, title: name, counts: modalityCount };
}

/** Where a concept's sheet leads to. */
export interface Ways {
  branch: string;
  /** The site's page with its resources. */
  page: string;
  /** The details of its practice, where it has one. */
  practice: string | null;
}

/** Null where the service doesn't say. */
export async function loadWays(
  request: SheetRequest,
  concept: LoadedConcept,
  known?: ConceptResource,
): Promise<Ways | null> {
  const resources = known ? [known] : await loadResources(request, concept);
  if (!resources) return null;
  const domain = resources[0]?.domain;
  const branch = branchHandleOf(domain) ?? "";
  const page = resourcePage(request, { branch, concept: concept.handle });
  if (!resources.some(({ artifactType }) => artifactType === "asmtpractice")) {
    return { branch, page, practice: null };
  }
  const { collectionHandle } = request;
  const place = collectionHandle && `&collectionHandle=${collectionHandle}`;
  const reply = await ask<{ test?: { handlelc?: string } }>(
    service(`assessment/api/get/info/test/practice/encodedid/${domain!.encodedID}?minimal=true${place}`),
  );
  const handle = reply?.response?.test?.handlelc;
  if (!handle) return null;
  const route = branch ? `/${branch.toLowerCase()}` : page;
  return { branch, page, practice: practiceDetails(request, route, handle) };
}

async function loadResources(
  request: SheetRequest,
  { encodedId, counts }: LoadedConcept,
): Promise<ConceptResource[] | null> {
  const practice = counts.asmtpractice ? "&modalities=asmtpractice&ownedBy=zembra" : "";
  const reply = await ask<{ domain?: { modalities?: ConceptResource[] } }>(
    service(`vbd/get/minimal/modalities/${encodedId}?pageSize=1${collectionOf(request)}${practice}`),
  );
  return reply && (reply.response?.domain?.modalities ?? []);
}

interface StandardsService {
  getStandardsForConcept(wanted: {
    set: string;
    eid: string;
  }): PromiseLike<{ response?: { standards?: Standard[] } }>;
}

/** Gets the standards from a module of the site. Without an answer, the sheet shows none. */
export async function loadStandards(encodedId: string): Promise<Standard[]> {
  try {
    const Service = await siteModule<new () => StandardsService>("standard/services/zembra.standard");
    const wanted = { set: standardSetOf(encodedId).code, eid: encodedId };
    const reply = await new Service().getStandardsForConcept(wanted);
    return reply.response?.standards ?? [];
  } catch {
    return [];
  }
}

/** A quiz by its id; null where there is none. */
export async function loadQuiz(id: string): Promise<{ handle: string; title: string; perma: string } | null> {
  const reply = await ask<{ asmtquiz?: { handle: string; title: string; perma: string } }>(
    service(`vbd/get/info/asmtquiz/${id}`),
  );
  return reply?.response?.asmtquiz ?? null;
}

/** Tells the learner's teachers that the concept is done. False if that didn't arrive. */
export async function markCompleted(request: SheetRequest): Promise<boolean> {
  const { encodedId, conceptCollectionHandle, collectionCreatorID } = request;
  const place = conceptCollectionHandle && `||${conceptCollectionHandle}|${collectionCreatorID}`;
  const form = { status: "completed", concepts: encodedId + place };
  const reply = await ask("/vbd/update/my/assignment/status", { form });
  return reply?.responseHeader?.status === 0;
}
