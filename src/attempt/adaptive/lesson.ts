/*
 * Finds one lesson for the practice's concept and opens it in the way that suits where the player
 * runs. The recommendations are asked for first, and the reply's first lesson goes to openLesson,
 * which picks between a frame in this page, the app's browser, a collection's page and a new
 * window.
 */
import { getRecommendations } from "../../assessment/attempts/next-practices";
import type { RecommendedResource } from "../../assessment/records";
import { phone } from "../../platform/phone";
import { gup } from "../../runtime/address/addresses";
import {
  type ModalityEmbedRequest,
  redirectModalityEmbed,
  redirectModalityEmbedNewWindow,
  showModalityEmbed,
} from "../../runtime/address/resources";
import type { ResourceSettings } from "./state";

/** Opens a lesson of the practice's concept; nothing when there is none. */
export function navigateToReadModality({ encodedID, instanceID }: ResourceSettings): void {
  if (!encodedID) return;
  getRecommendations({
    data: { encodedID, instanceID, scoreLevel: 0, modalityTypes: "lesson", pageSize: 1, format: "json" },
    // A reply without modalities counts as an empty list, and then nothing opens.
    success({ modalities = [] }) {
      if (modalities[0]) openLesson(modalities[0]);
    },
  });
}

function openLesson(lesson: RecommendedResource): void {
  const request = (referrer: string): ModalityEmbedRequest => ({
    handle: lesson.handle,
    mtype: lesson.type.name,
    context: lesson.domain?.handle ?? "",
    branch: lesson.domain?.branchInfo?.handle?.toLowerCase() ?? "",
    referrer,
  });
  // Only the first collection counts; without one, or without its handle, the lesson opens by its
  // own address in a new window.
  const [collection] = lesson.collections ?? [];
  // The school platform is tested before the app, so a context such as "edmodo" keeps the lesson
  // in this page even there.
  if (gup("context").startsWith("edm")) showModalityEmbed(request("assessment_questions_exhausted"));
  else if (assessment_configs.isApp()) {
    redirectModalityEmbed(request("assessment_questions_exhausted_app"));
  } else if (collection?.collectionHandle) {
    const { collectionHandle, conceptCollectionAbsoluteHandle = "" } = collection;
    const path = `/c/${collectionHandle.toLowerCase()}/${conceptCollectionAbsoluteHandle}`;
    if (!phone.openBrowser(path, "_blank")) alert("Turn off your pop-up blocker!");
  } else redirectModalityEmbedNewWindow(request("assessment_questions_exhausted"));
}
