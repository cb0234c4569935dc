/** Records that the badge invites the visitor to a memory boost. */
export function tellOfBoost(encodedId = ""): void {
  try {
    globalThis._zembra?.logEvent("VDQ_MEMORY_BOOST", {
      memberID: globalThis.ads_userid,
      context_eid: encodedId,
      referrer: "modality_details",
    });
  } catch (error) {
    reportError(error);
  }
}
