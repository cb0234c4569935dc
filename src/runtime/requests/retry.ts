/** The one request that a retry control repeats: the last that failed for want of network. */
export interface Retry {
  /** The settings that the failed service operation was called with. */
  param: any;
  /** Calls the same operation again with the slot's `param`. */
  retryCallback(): void;
}

/** What the page knows of its lost requests; also published as fields of `ae.utils`. */
export const lostRequests = {
  /** The last failure was for want of network, and no request was started since. */
  networkOffline: false,
  /** Empty until a first request fails for want of network; never emptied afterwards. */
  queue: {} as Partial<Retry>,
};

export function setNetworkOffline(offline: boolean): void {
  lostRequests.networkOffline = offline;
}

export function getNetworkOffline(): boolean {
  return lostRequests.networkOffline;
}
