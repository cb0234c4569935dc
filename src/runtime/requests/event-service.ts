declare global {
  /** What the web site's own pages tell the pages that they host. */
  interface SiteSettings {
    ads_logging_api?: string;
  }
  var vbdweb_settings: SiteSettings | undefined;
}

/** Where events go, and under whose name: the event library's settings that all senders of a page share. */
export function eventServiceConfig() {
  const recordEvent = globalThis.vbdweb_settings?.ads_logging_api || ADS_SERVER_API;
  return { clientID: VDQ_CLIENT_ID, apis: { recordEvent, recordEventBulk: `${recordEvent}/bulk` } };
}
