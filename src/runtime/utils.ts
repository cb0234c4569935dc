import { setRequestDefaults } from "../platform/http";
import * as addresses from "./address/addresses";
import * as resources from "./address/resources";
import { ae } from "./ae";
import * as device from "./device";
import * as elements from "./elements";
import * as encoding from "./encoding";
import * as formatting from "./formatting";
import * as frames from "./frame/frames";
import * as network from "./requests/network";
import * as requests from "./requests/requests";
import * as switches from "./requests/switches";

function init(): void {
  requests.log("initializing assessment engine utilities...");
  // The app's pages have another origin than the service that knows their member.
  if (assessment_configs.isApp()) setRequestDefaults({ withCredentials: true });
}

/** What every page may ask for; each file's exports are members. */
const members = {
  init,
  /** The last failure was for want of network, and no request was started since. */
  networkOffline: false,
  /** Empty until a first request fails for want of network. */
  queue: {} as Partial<requests.Retry>,
  ...requests,
  ...network,
  ...switches,
  ...addresses,
  ...frames,
  ...encoding,
  ...formatting,
  ...device,
  ...elements,
  ...resources,
};

type Members = typeof members;
declare module "./ae" {
  interface Utils extends Members {}
}

ae.utils = members;
init();
