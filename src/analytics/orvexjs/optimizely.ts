import type { Configuration } from "./configuration";
import { followConfiguration, type Instance } from "./instance";
import type { Fields } from "./merge";

/** Lets every event say which variations of the A/B tests on the page its visitor saw. */
export class Optimizely {
  readonly #instance: Instance;
  readonly #config: Configuration;

  constructor(instance: Instance) {
    this.#instance = instance;
    this.#config = followConfiguration(instance, () => this.initEventListeners());
    this.initEventListeners();
  }

  initEventListeners(): void {
    const mixins = this.#config.optimizelyPlugin.enabled ? readTestState() : { optimizelyState: null };
    if (mixins) this.#instance.set("config", { mixins }, true);
  }
}

function readTestState(): Fields | null {
  const experiments = deepLookup("optimizely.data.experiments", globalThis) as
    | Record<string, { name: string } | undefined>
    | undefined;
  const variations = deepLookup("optimizely.data.state.variationNamesMap", globalThis) as
    | Record<string, string>
    | undefined;
  if (!experiments || !variations) return null;
  // A variation can outlive its experiment in the service's object.
  const active = Object.entries(variations).filter(([id]) => experiments[id]);
  return {
    optimizelyState_exp: active.map(([id]) => experiments[id]?.name).join("||"),
    optimizelyState_var: active.map(([, variation]) => variation).join("||"),
  };
}

/** The value at a dotted path; undefined where the path leads nowhere. */
function deepLookup(path: string, source: unknown): unknown {
  let value = source;
  try {
    for (const part of path ? path.split(".") : []) {
      if (value === undefined || value === null) return undefined;
      if (typeof value === "object" && !Array.isArray(value) && !Object.hasOwn(value, part)) return undefined;
      value = (value as Fields)[part];
    }
    return value;
  } catch (error) {
    console.error(error);
    return undefined;
  }
}
