import type { SiteLoader } from "../../runtime/site-module";
import { siteModule } from "../loader";
import { ask } from "../requests";
import type { ResourceConfig } from "./config";
import { type ResourceTypes, resourceTypes } from "./types";

/** The site's types of resources; null where they don't come. Another call asks for them again. */
export async function loadTypes(): Promise<ResourceTypes | null> {
  const types = await siteModule<ResourceTypes>("common/utils/modality").catch(() => null);
  if (types && isReadable(types)) return types;
  // The loader keeps what came in place of the file, be it nothing.
  const { require } = globalThis as unknown as SiteLoader;
  const address = require?.toUrl?.("modality/json/modality_config.json");
  const config = address ? await ask<ResourceConfig>(address, { afresh: true }) : null;
  return config && resourceTypes(JSON.stringify(config));
}

function isReadable(types: ResourceTypes): boolean {
  try {
    return Boolean(types.getModalityConfig());
  } catch {
    return false;
  }
}
