import type { Deployment } from "../platform/settings";
import type { Shared } from "./shared";

interface Campaign {
  medium?: string;
  source?: string;
  content?: string;
}

/** An address that tells analytics how its reader came by it. What it said of that before is gone. */
export function withCampaign(address: string, { medium, source, content }: Campaign): string {
  const given = { utm_medium: medium, utm_source: source, utm_content: content, utm_campaign: "product" };
  const clean = ["utm_source", "utm_medium", "utm_campaign", "utm_content"].reduce(without, address);
  const parameters = Object.entries(given).flatMap(([name, value]) =>
    value ? `${name}=${encodeURIComponent(value)}` : [],
  );
  // Parameters are added at the very end, even behind a fragment, where the service reads them.
  return `${clean}${clean.includes("?") ? "&" : "?"}${parameters.join("&")}`;
}

const without = (address: string, name: string): string =>
  address
    .replace(new RegExp(`[?&]${name}=[^&#]*(?=#|$)`), "")
    .replace(new RegExp(`([?&])${name}=[^&#]*&`), "$1");

const sourceOf = ({ context }: Shared) =>
  `share-content-${context.replace(/\s+/g, "-").trim().toLowerCase()}`;

export const emailLink = (it: Shared): string =>
  withCampaign(it.shareUrl, { medium: "email", source: sourceOf(it) });

export type Network = "facebook" | "twitter" | "pinterest";

/** Where each network begins a message about it; "" for one that the deployment doesn't know. */
export function networkLinks(
  it: Shared,
  { SHARE_HOSTS: hosts, SHARE_ACCOUNT: account }: Pick<Deployment, "SHARE_HOSTS" | "SHARE_ACCOUNT">,
  origin: string,
): Record<Network, string> {
  const social = withCampaign(it.shareUrl, { medium: "social", source: sourceOf(it) });
  const page = (network: Network) => `${social}&utm_content=${network}`;
  const link = (start: string, parameters: Record<string, string>) =>
    `${start}?${Object.entries(parameters)
      .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
      .join("&")}`;
  const found = `Check out this awesome resource I found via @${account}:`;
  const picture = /korvella/i.test(it.context)
    ? `${origin}/assessment/ui/public/lib/summer/korvella_fb_preview.png`
    : it.shareImage;
  return {
    facebook: hosts.facebook && link(`${hosts.facebook}/sharer.php`, { u: page("facebook") }),
    twitter: hosts.twitter && link(hosts.twitter, { status: found + page("twitter") }),
    pinterest:
      hosts.pinterest &&
      link(`${hosts.pinterest}/pin/create/button/`, {
        url: page("pinterest"),
        media: picture,
        description: it.shareTitle,
      }),
  };
}
