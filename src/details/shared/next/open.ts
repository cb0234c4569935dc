import type { DetailsAddress } from "../../../runtime/address/details-address";
import type { CoverSheetRequest } from "../../../runtime/frame/frames";
import { frameHost } from "../../../runtime/frame/host";
import { leaveFor } from "../../../runtime/leave";
import { nextAddress } from "../links";
import type { PagePlace } from "../place";
import type { NextTest } from "./state";

/**
 * Shows what follows before its start. In a concept's cover sheet, that turns to the next concept. `here` is where it
 * leads back to when this page leads nowhere.
 */
export function openNextTest(address: DetailsAddress, place: PagePlace, next: NextTest, here: string): void {
  const host = frameHost();
  if (host.loadCoverSheet) host.loadCoverSheet(coverSheetOf(next, address.assignmentId));
  else leaveFor(nextAddress(address, place, next, here));
}

/** A sheet over its page goes by the concept's id, and one that is a page of its own by the handle. */
function coverSheetOf(
  { title, named, encodedID, collection }: NextTest,
  assignmentId: string,
): CoverSheetRequest {
  return {
    eid: encodedID,
    handle: "handle" in named ? named.handle : undefined,
    // With an owner, the sheet takes it for a quiz.
    login: "owner" in named ? named.owner.replace("user:", "") : undefined,
    conceptTitle: title,
    ...collection,
    assignmentId,
    coversheet_home: assessment_configs.COVERSHEET_HOME,
  };
}
