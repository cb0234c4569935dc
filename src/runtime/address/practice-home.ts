import { ajax } from "../requests/requests";

interface MinimalDomain {
  handle: string;
  branchInfo?: { handle: string };
  modalities?: { artifactType: string; perma: string }[];
}

/** Finds the site's path of a concept's practice; `error` gets the reply, or the request that failed. */
export function getPracticeHomeUrl(settings: {
  encodedID: string;
  success?(path: string): void;
  error?(failure: unknown): void;
}): void {
  ajax({
    url: `${API_SERVER_URL}/vbd/get/minimal/modalities/${settings.encodedID}`,
    data: { pageSize: 1, modalities: "asmtpractice", ownedBy: "zembra" },
    cache: true,
    cacheControl: "max-age=86400",
    success(reply) {
      const domain: MinimalDomain | undefined = reply?.response?.domain;
      if (reply?.responseHeader?.status === 0 && domain) settings.success?.(practicePath(domain));
      else settings.error?.(reply);
    },
    error: (request) => settings.error?.(request),
  });
}

function practicePath({ handle, branchInfo, modalities = [] }: MinimalDomain): string {
  const practices = modalities.filter((modality) => modality.artifactType === "asmtpractice");
  // Without a branch there must be no "//" at the start: it would name another host.
  const concept = [branchInfo?.handle.toLowerCase(), handle].filter(Boolean).join("/");
  return `/${concept}${practices.map((practice) => practice.perma).join("")}`;
}
