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

/** Opens it here; a page around this one stays. */
export function leaveAlone(address: string): void {
  disableNetworkModal();
  location.assign(address);
}
