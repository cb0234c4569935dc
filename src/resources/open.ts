import { recordRecommendation } from "../assessment/attempts/next-practices";
import type { LearningResource } from "../content/recommendations";
import { gup } from "../runtime/address/addresses";
import {
  type ModalityEmbedRequest,
  redirectModalityEmbed,
  redirectModalityEmbedNewWindow,
  redirectModalityNewWindow,
  showModalityEmbed,
} from "../runtime/address/resources";
import { frameHost } from "../runtime/frame/host";
import { logScreenViewEventForApp } from "../shell/tracking/screen-views";
import { resourcePath } from "./resource";
import { resourceType } from "./types";

/** Where a resource is opened from. */
export interface Opening {
  /** The attempt or test that the learner studies for. */
  instanceID: string | number;
  /** What the resource's page and its statistics call this place, where that isn't the player or the page around it. */
  referrer?: string;
  /** Shows the resource in a dialog of the page, where there is room for it. */
  inModal?: boolean;
  /** Runs before the resource opens. */
  taken?(): void;
  /** Runs after the resource's dialog has closed. */
  goBack?(): void;
  /** Opens the resource in another way than this page would. */
  open?(request: ModalityEmbedRequest): void;
}

/** Milliseconds in which a second tap on the same resource is ignored. */
const ONE_WISH = 1000;

const justOpened = new Set<LearningResource["artifactID"]>();

/** Opens a resource, and tells the service that its recommendation was taken. */
export function openResource(resource: LearningResource, opening: Opening): void {
  const { artifactID } = resource;
  if (justOpened.has(artifactID)) return;
  justOpened.add(artifactID);
  setTimeout(() => justOpened.delete(artifactID), ONE_WISH);

  recordRecommendation({ data: { instanceID: opening.instanceID, userAction: artifactID } });
  const request = describe(resource, opening);
  const { branch, mtype, handle } = request;
  logScreenViewEventForApp(`Modality/${branch}/${mtype}/${handle}`);
  opening.taken?.();
  const open = opening.open ?? openerFor(mtype, opening.inModal);
  open(request);
}

const pageName = () =>
  document.body.matches(".test-view") ? "assessment_pause_page" : "assessment_dashboard_page";

/** A parameter of the page's address; null where the address doesn't have it. */
const named = (parameter: string): string | null =>
  new RegExp(`[?&]${parameter}=`).test(location.href) ? gup(parameter) : null;

function describe(
  resource: LearningResource,
  { referrer = pageName(), goBack }: Opening,
): ModalityEmbedRequest {
  const from = assessment_configs.isApp() ? `${referrer}_app` : referrer;
  return {
    handle: resource.handle,
    context: resource.domain?.handle ?? "",
    mtype: resource.type.name,
    branch: resource.domain?.branchInfo?.handle?.toLowerCase() ?? "",
    referrer: from,
    url: `${resourcePath(resource)}?referrer=${from}`,
    collectionCreatorID: gup("collectionCreatorID") || false,
    conceptCollectionHandle: named("conceptCollectionHandle"),
    collectionHandle: named("collectionHandle"),
    backHandler: goBack,
  };
}

/** The least width, in pixels, at which a page has room for a resource. */
const ROOMY = 1025;

function openerFor(type: string, inModal = false): (request: ModalityEmbedRequest) => void {
  if (assessment_configs.isApp()) return redirectModalityEmbed;
  const { newWindow } = resourceType(type);
  if (newWindow === "site") return redirectModalityNewWindow;
  const isCramped = innerWidth < ROOMY || window !== window.top;
  if (newWindow === "frame" || isCramped) return redirectModalityEmbedNewWindow;
  if (inModal) return showModalityEmbed;
  const host = frameHost();
  return ({ url = "" }) => (host.setParentURL ? host.setParentURL(url) : location.assign(url));
}
