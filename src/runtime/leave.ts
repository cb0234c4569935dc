import { frameHost } from "./frame/host";
import { disableNetworkModal } from "./requests/requests";

/** Opens an address in place of this page. The page that frames this one goes there itself, where it can. */
export function leaveFor(address: string): void {
  const host = frameHost();
  if (!host.setParentURL) leaveAlone(address);
  else {
    disableNetworkModal();
    host.setParentURL(address);
  }
}

/** Opens it in this frame, without moving the page around it. */
export function leaveAlone(address: string): void {
  disableNetworkModal();
  location.assign(address);
}
