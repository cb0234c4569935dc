/*
 * Turns a reply that the caller already has into loose elements, and connects their tiles with
 * `ae.views.diagnosticTest`. Opening a tile goes through `openResource`, which gets callbacks that
 * report the element or reload the diagnostic's dialog.
 */
import type { LearningResource } from "../../content/recommendations";
import { draw } from "../../platform/markup";
import { ae } from "../../runtime/ae";
import type { Envelope } from "../../runtime/requests/envelope";
import { openResource } from "../open";
import { lookOf } from "../resource";
import { pauseTile } from "./view";

/**
 * Gives the prerequisite diagnostic the tiles for one concept, in the order of the reply. It places them itself,
 * and hears which of them is opened.
 */
export function renderPauseModality(
  { responseHeader, response }: Envelope<{ modalities?: LearningResource[] }>,
  { instanceID }: { instanceID: string | number },
): HTMLElement[] | undefined {
  // Undefined stands for a failed reply, an empty array for a good one without resources.
  if (responseHeader?.status !== 0) return undefined;
  return (response?.modalities ?? []).map((resource, index) => {
    const elem = document.createElement("div");
    elem.className = "pause-recommendation-modality";
    elem.setAttribute("data-modality-count", `${index + 1}`);
    elem.setAttribute("data-artifact", `${resource.artifactID}`);
    elem.setAttribute("data-conceptId", resource.domain?.encodedID ?? "");
    const open = () => openForDiagnostic(resource, instanceID, elem);
    // A resource without a look keeps its empty element: `pauseTile` can't draw it, and the
    // numbering still matches the reply.
    if (lookOf(resource)) draw(pauseTile(resource, { open }), elem);
    return elem;
  });
}

function openForDiagnostic(resource: LearningResource, instanceID: string | number, elem: HTMLElement): void {
  // Looked up on opening, so the diagnostic may be registered after its tiles were made.
  const diagnostic = ae.views.diagnosticTest;
  openResource(resource, {
    instanceID,
    referrer: diagnostic?.isStudent && diagnostic.noOfPrereqs ? "assessment_pause_diagnostic" : undefined,
    inModal: true,
    taken: () => diagnostic?.recommendationDoneCallback({ elem }),
    goBack: () => diagnostic?.reloadRecommendationModal(),
  });
}
