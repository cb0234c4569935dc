import { readCookie } from "../../platform/storage";
import { fromBase64, utf8Text } from "../../platform/storage/cipher";
import { ajax } from "./request";

type Place = Record<string, unknown>;

let asked: Promise<Place> | undefined;

/** Where the visitor is, by their address on the network. A page asks once. */
export function getLocation(): Promise<Place> {
  asked ??= ajax<{ ip_info?: Place }>({
    url: "/orvex/get/location/ip",
    localCache: { ttl: 15 },
  }).then(({ response }) => ({ ...response?.ip_info, ...pretendedPlace() }));
  return asked;
}

/** A place that testers have set by cookie, to see the site as from there. */
function pretendedPlace(): Place | null {
  try {
    return JSON.parse(utf8Text(fromBase64(decodeURIComponent(readCookie("zembra-faux-location")))));
  } catch {
    return null;
  }
}
