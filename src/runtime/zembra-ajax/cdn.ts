let prefix = "";

/** What the page knows of the CDN cache host. */
export const cdnCache = {
  /** Change with what they are named after, so that the replies kept before are left behind. */
  invalidationValues: {} as Record<string, string | undefined>,
  /** A whole address with its path; empty for the page's own origin. */
  setCDNPrefix(address: string): void {
    prefix = address;
  },
  getCDNPrefix: () => prefix,
  getInvalidationValueForNamespace: (key: string) => cdnCache.invalidationValues[key],
};
