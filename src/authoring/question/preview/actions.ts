import { openCard } from "../../../platform/windows/card";
import { openLayer } from "../../../platform/windows/layers";
import { scrollWindow } from "../../../runtime/frame/frame-size";
import { RequestFailure } from "../../../runtime/requests/fetch-reply";
import type { Device } from "../../devices";
import { saveChanges } from "../saving/autosave";
import type { BuilderState, DeviceList } from "../state";
import { state, update } from "../store";

/** The preview shows what learners get: the published question as it was last saved. */
export const canPreview = ({ question, saving, complaints }: BuilderState): boolean =>
  question.questionId !== "" && !question.draft && !saving.failure && complaints.length === 0;

/** Phones don't offer a choice of devices: the preview fills their screen. */
const isPhone = () => window.innerWidth < 480;

export function chooseDevice(place: DeviceList): void {
  if (isPhone()) void openPreview(null);
  else if (state().devices === place) update({ devices: null });
  else {
    update({ devices: place });
    openCard({ isOpen: () => state().devices === place, goBack: () => update({ devices: null }) });
  }
}

/** How far the form was scrolled before the preview. */
let writingAt = 0;

/** Shows the player in the place of the form, once everything is saved. */
export async function openPreview(device: Device | null): Promise<void> {
  update({ devices: null, message: null });
  const end = await saveChanges();
  if (end === "incomplete" || end instanceof RequestFailure) return;
  writingAt = window.scrollY;
  update({ preview: { device, height: null } });
  openLayer({ isOpen: () => state().preview !== null, goBack: closePreview });
  window.scrollTo(0, 0);
  scrollWindow();
}

export function closePreview(): void {
  update({ preview: null });
  window.scrollTo(0, writingAt);
}

/** The player asks for the height of its page. */
export function resizePreview({ height }: { height?: number } = {}): void {
  const { preview } = state();
  if (preview) update({ preview: { ...preview, height: height || 350 } });
}
