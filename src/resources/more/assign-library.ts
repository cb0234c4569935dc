import moduleLoader from "requirejs/require.js?url";
import { type SiteLoader, siteModule } from "../../runtime/site-module";

/** Assigns a resource to a class, in a dialog of the site. */
interface AssignLibrary {
  init(resource: { artifactID: string; title: string }): void;
}

declare global {
  /** There some time after the page that may use it. */
  var modalityAssignLib: AssignLibrary | undefined;
}

let library: Promise<AssignLibrary> | undefined;

/** Gives the site's library for assignments. If it can't be had, the next call tries again. */
export function modalityAssignLibLoader(): Promise<AssignLibrary> {
  library ??= findLibrary().catch((reason) => {
    library = undefined;
    throw reason;
  });
  return library;
}

async function findLibrary(): Promise<AssignLibrary> {
  const found = assessment_configs.isApp() ? { init: () => console.log("In app...") } : await loadFromSite();
  globalThis.modalityAssignLib = found;
  return found;
}

async function loadFromSite(): Promise<AssignLibrary> {
  const site = globalThis as unknown as SiteLoader;
  // The library is a module, and may need others.
  if (!site.require) await bringLoader();
  site.require?.config?.({ baseUrl: "/media", waitSeconds: 180 });
  await siteModule("modalityAssign/modality.config");
  return siteModule("modalityAssign/modality.assign.lib");
}

const bringLoader = (): Promise<unknown> =>
  new Promise((loaded, lost) => {
    const script = document.createElement("script");
    script.src = moduleLoader;
    script.addEventListener("load", loaded);
    script.addEventListener("error", lost);
    document.head.append(script);
  });
