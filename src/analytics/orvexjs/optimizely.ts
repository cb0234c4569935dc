import { followConfiguration, type Instance } from "./instance";
import type { Fields } from "./merge";

/** Lets every event say which variations of the A/B tests on the page its visitor saw. */
export function followTests(instance: Instance): void {
  const config = followConfiguration(instance, tell);
  tell();

  function tell(): void {
    const mixins = config.optimizelyPlugin.enabled ? readTestState() : { optimizelyState: null };
    if (mixins) instance.set("config", { mixins }, true);
  }
}

function readTestState(): Fields | null {
  const { experiments, state } = globalThis.optimizely?.data ?? {};
  const variations = state?.variationNamesMap;
  if (!experiments || !variations) return null;
  // A variation can outlive its experiment in the service's object.
  const active = Object.entries(variations).filter(([id]) => experiments[id]);
  return {
    optimizelyState_exp: active.map(([id]) => experiments[id]?.name).join("||"),
    optimizelyState_var: active.map(([, variation]) => variation).join("||"),
  };
}

declare global {
  /** Set by the testing service, on pages that have it. */
  var optimizely:
    | {
        data?: {
          experiments?: Record<string, { name: string } | undefined>;
          state?: { variationNamesMap?: Record<string, string> };
        };
      }
    | undefined;
}
