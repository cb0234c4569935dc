import type { SiteLoader } from "../runtime/site-module";

export { siteModule } from "../runtime/site-module";

/** Tells the loader where our modules lie in the media folder, and to be patient with slow networks. */
export function configureLoader(): void {
  const { require } = globalThis as unknown as SiteLoader;
  require?.config?.({
    waitSeconds: 90,
    paths: { common: "common/js", account: "account/js", cache: "cache", templates: "js/templates" },
  });
}

declare global {
  /** Names a module for the loader. One without a name gets that by which it was asked for. */
  var define:
    | {
        (needed: string[], make: (...needed: any[]) => unknown): void;
        (name: string, needed: string[], make: (...needed: any[]) => unknown): void;
      }
    | undefined;
}
