import { getStandards, type Standard } from "../../content/standards";
import { draw, nothing } from "../../platform/markup";
import { placeIn } from "../../platform/markup/place";
import { openModal } from "../../platform/windows/modal";
import { pageModal } from "../../runtime/dialogs/page-modal";
import { log } from "../../runtime/log";
import { shortTitle } from "../../runtime/page-name";
import { standardDetails, standardSetOf, standardsPanel } from "./view";

/** Shows which standards of the curriculum a concept serves; the container stays empty when it serves none. */
export async function showStandards(
  container: HTMLElement,
  { encodedID, testTitle }: { encodedID: string; testTitle: string },
): Promise<void> {
  const show = placeIn(container);
  const set = standardSetOf(encodedID);
  const { standards = [] } = await getStandards(set.code, encodedID).catch((failure) => {
    // The standards are an extra, so the page does without them.
    log(failure);
    return {} as { standards?: Standard[] };
  });
  const openDetails = () => {
    const modal = pageModal("standards-description-modal", "medium");
    draw(standardDetails(set, standards, shortTitle(testTitle)), modal);
    openModal(modal);
  };
  show(standards.length > 0 ? standardsPanel(set, standards, openDetails) : nothing);
}
