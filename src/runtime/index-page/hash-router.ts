import { withoutSecrets } from "../../platform/secrets";
import { closeModalsOnBackgroundClick } from "../../platform/windows/modal";
import { ae } from "../ae";
import { log } from "../log";
import { hostAddress } from "./host-address";
import { showNetworkMessage } from "./network-message";
import { type CollectionRecord, collectionOf, readRoute, type Target, targetOf, withMember } from "./routes";
import { askToSignIn } from "./sign-in";

declare global {
  /** The collection of the practice on screen; host pages of the web site set it too. */
  var js_collection_data: CollectionRecord | undefined;
}

/** Sends the routes of the index page that have pages of their own to these. */
export const base = {
  init(): void {
    closeModalsOnBackgroundClick(false);
    const target = urlResolver();
    if (target) checkSession(target);
  },
};

function urlResolver(): Target | null {
  const route = readRoute(location.href, hostAddress());
  const collection = collectionOf(route);
  if (collection) globalThis.js_collection_data = collection;
  const target = targetOf(route);
  log(`rel_url=[${withoutSecrets(target?.rel_url ?? "")}]`);
  return target;
}

/** The page that a route leads to takes this one's place: whoever goes back would be sent on again. */
function checkSession({ rel_url, isSession }: Target): void {
  if (!isSession) {
    location.replace(rel_url);
    return;
  }
  ae.services.member?.askForMember((member) => {
    if (member) location.replace(withMember(rel_url, member.login ?? ""));
    else askToSignIn();
  }, showNetworkMessage);
}
