import { getAssessmentFrameListener } from "../runtime/frame/frames";
import { disableNetworkModal } from "../runtime/requests/requests";

/** Opens an address in place of this page. The page that frames this one goes there itself, where it can. */
export function leaveFor(address: string): void {
  disableNetworkModal();
  const host = getAssessmentFrameListener() || undefined;
  if (host?.setParentURL) host.setParentURL(address);
  else location.assign(address);
}
