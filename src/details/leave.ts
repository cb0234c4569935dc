import { getAssessmentFrameListener } from "../runtime/frame/frames";
import { disableNetworkModal } from "../runtime/requests/requests";

/** Opens an address in place of this page. The page that frames this one goes there itself, where it can. */
export function leaveFor(address: string): void {
  const host = getAssessmentFrameListener() || undefined;
  if (!host?.setParentURL) leaveAlone(address);
  else {
    disableNetworkModal();
    host.setParentURL(address);
  }
}

/** Opens it here; a page around this one stays. */
export function leaveAlone(address: string): void {
  disableNetworkModal();
  location.assign(address);
}
