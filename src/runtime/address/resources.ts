import { phone } from "../../platform/phone";
import { withoutSecrets } from "../../platform/secrets";
import { resourceInFrame } from "../dialogs/resource-modal";

/** Describes a learning resource to open. */
export interface ModalityEmbedRequest {
  handle: string;
  /** Name of the resource type, such as "simulationint". */
  mtype: string;
  /** Handle of the concept that the resource belongs to. */
  context: string;
  branch: string;
  referrer: string;
  /** False where the page's address names no creator. */
  collectionCreatorID?: string | number | false;
  conceptCollectionHandle?: string | null;
  collectionHandle?: string | null;
  /** The resource's own page. */
  url?: string;
  /** Runs after the frame with the resource has closed. */
  backHandler?: () => void;
}

const SHORT_LIST = "all text multimedia activities study_resource teaching_resource reference assessment";
const FILTERS = `${SHORT_LIST} simulations web_links mind_map real_world attachment interactive other`;
const WINDOW_FILTERS = `${SHORT_LIST} web_links mind_map real_world attachment other`;

interface Embedding {
  filters: string;
  /** Whether the address gets `appContext`; that for the phone's in-app browser doesn't. */
  appContext: boolean;
  collection: ("collectionCreatorID" | "conceptCollectionHandle" | "collectionHandle")[];
}

/** The web site's page that shows one resource alone; its parameters stand as they were given. */
function embedAddress(request: ModalityEmbedRequest, { filters, appContext, collection }: Embedding): string {
  const { handle, mtype, context, branch, referrer } = request;
  const parameters = [
    `module=modality&handle=${handle}&mtype=${mtype}&context=${context}&branch=${branch}`,
    `filters=${filters.replaceAll(" ", "%2C")}&view_mode=embed&nochrome=true`,
    ...(appContext ? ["app_context=practice"] : []),
    `referrer=${referrer}`,
    ...collection.filter((name) => request[name]).map((name) => `${name}=${request[name]}`),
  ];
  const url = `${webroot_url}embed/#${parameters.join("&")}`;
  console.log(`url: ${withoutSecrets(url)}`);
  return url;
}

/** Shows the resource in a dialog of this page. */
export function showModalityEmbed(request: ModalityEmbedRequest): void {
  resourceInFrame(
    embedAddress(request, { filters: FILTERS, appContext: true, collection: ["collectionCreatorID"] }),
    request.backHandler,
  );
}

/** Shows the resource in the phone's in-app browser, until the learner goes back to the concept. */
export function redirectModalityEmbed(request: ModalityEmbedRequest): void {
  const url = embedAddress(request, {
    filters: WINDOW_FILTERS,
    appContext: false,
    collection: ["collectionCreatorID"],
  });
  const browser = phone.openBrowser(url, "_blank", "location=no");
  let toolLoaded = false;
  const follow = (event: { type: string; url: string }) => {
    if (event.type === "loadstop" && /geometry-tool|interactives/.test(event.url)) toolLoaded = true;
    const backFromTool = toolLoaded && event.url.includes("module=modality");
    if (backFromTool || event.url.includes("module=concept")) browser?.close();
  };
  browser?.on("loadstart", follow);
  browser?.on("loadstop", follow);
}

/** Shows the resource in a new window. */
export function redirectModalityEmbedNewWindow(request: ModalityEmbedRequest): void {
  openWindow(
    embedAddress(request, {
      filters: WINDOW_FILTERS,
      appContext: true,
      collection: ["collectionCreatorID", "conceptCollectionHandle", "collectionHandle"],
    }),
  );
}

/** Opens the resource's own page in a new window. */
export function redirectModalityNewWindow(request: ModalityEmbedRequest): void {
  let url = request.url ?? "";
  if (request.collectionCreatorID) {
    url += `${url.includes("?") ? "&" : "?"}collectionCreatorID=${request.collectionCreatorID}`;
    request.url = url;
  }
  console.log(`url: ${withoutSecrets(url)}`);
  openWindow(url);
}

function openWindow(url: string): void {
  const opened = phone.openBrowser(url, "_blank");
  if (!opened) {
    alert("Turn off your pop-up blocker!");
    return;
  }
  const follow = (event: { url: string }) => {
    if (event.url.includes("module=concept")) opened.close();
  };
  opened.on("loadstart", follow);
  opened.on("loadstop", follow);
}
