import moduleLoader from "requirejs/require.js?url";

// What the web site serves by absolute path. The phone app doesn't have it, nor does every site: the pages
// work without.

declare global {
  /** Assigns a resource to a class. On the web it arrives some time after the page. */
  var modalityAssignLib: { init(resource: { artifactID: string; title: string }): void } | undefined;
}

export function loadSiteSettings(): void {
  if (!assessment_configs.isApp()) load("/js/settings/purejs");
}

export function modalityAssignLibLoader(): void {
  if (assessment_configs.isApp()) {
    globalThis.modalityAssignLib = { init: () => console.log("In app...") };
    return;
  }
  load(moduleLoader, () => {
    const { require } = globalThis as unknown as { require: ModuleLoader };
    require.config({ baseUrl: "/media", waitSeconds: 180 });
    const find = (name: string, found: (module: any) => void) => require([name], found, () => {});
    find("modalityAssign/modality.config", () =>
      find("modalityAssign/modality.assign.lib", (library) => {
        globalThis.modalityAssignLib = library;
      }),
    );
  });
}

/** The library is a module of the site, and may need others. */
interface ModuleLoader {
  (names: string[], loaded: (module: unknown) => void, failed: () => void): void;
  config(settings: { baseUrl: string; waitSeconds: number }): void;
}

function load(address: string, then?: () => void): void {
  const script = document.createElement("script");
  script.src = address;
  if (then) script.addEventListener("load", then);
  document.head.append(script);
}
