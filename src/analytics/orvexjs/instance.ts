import { type Configuration, default_configuration } from "./configuration";
import { type LogEvent, userEvents } from "./log-event";
import { cloneObject, extend, type Fields, isPlainObject } from "./merge";

interface InstanceData {
  config: Configuration;
  /** Milliseconds since the epoch; empty until the page has loaded. */
  orvexjsPageStartTime: number | "";
}

export interface Instance {
  /** The value under a key, or under "a:b" field b of the record a. Nested records are the library's own. */
  get(key: "config"): Configuration;
  get(key?: string): unknown;
  /** Merges a record into the one under the key; under "a:b" it replaces field b of the record a. */
  set(key?: string, value?: unknown, silent?: boolean): null;
  logEvent: LogEvent;
}

/** Tells the plugins of a change, before `set` returns. */
class ConfigChangedEvent extends Event {
  static readonly type = "orvexjsConfigChangedEvent";

  constructor(readonly data: InstanceData) {
    super(ConfigChangedEvent.type, { bubbles: true, cancelable: true });
  }
}

/** A plugin's own copy of the configuration: changes are merged into it, then `apply` runs. */
export function followConfiguration(instance: Instance, apply: () => void): Configuration {
  const copy = extend(true, {}, instance.get("config")) as Configuration;
  document.addEventListener(ConfigChangedEvent.type, (event) => {
    extend(true, copy, (event as ConfigChangedEvent).data.config);
    apply();
  });
  return copy;
}

export function createInstance(configuration?: unknown): Instance {
  const data = initialize(configuration);
  const fields = data as unknown as Fields;

  function get(key: "config"): Configuration;
  function get(key?: string): unknown;
  function get(key?: string): unknown {
    if (!key) return null;
    const [group, field] = splitKey(key);
    const value = field === null ? fields[group] : (fields[group] as Fields | undefined)?.[field];
    return isPlainObject(value) ? { ...value } : value;
  }

  function set(key?: string, value?: unknown, silent = false): null {
    if (!key) return null;
    const [group, field] = splitKey(key);
    const stored = isPlainObject(value) ? cloneObject(value) : value;
    const target = fields[group];
    if (field !== null)
      fields[group] = Object.assign(isPlainObject(target) ? target : {}, { [field]: stored });
    else if (isPlainObject(stored)) fields[group] = extend(true, isPlainObject(target) ? target : {}, stored);
    else fields[group] = stored;
    if (silent !== true) document.dispatchEvent(new ConfigChangedEvent(data));
    return null;
  }

  return { get, set, logEvent: userEvents(() => get("config")) };
}

function initialize(given: unknown): InstanceData {
  const configuration = isPlainObject(given) ? given : {};
  const mixins: Fields = {};
  for (const name of Object.keys(default_configuration.mixins)) {
    if (name in configuration) mixins[name] = configuration[name];
  }
  if (isPlainObject(configuration.mixins)) extend(true, mixins, cloneObject(configuration.mixins));
  return {
    config: extend(true, cloneObject(default_configuration), configuration, { mixins }) as Configuration,
    orvexjsPageStartTime: "",
  };
}

/** All that follows the first colon names the field. */
function splitKey(key: string): [group: string, field: string | null] {
  const colon = key.indexOf(":");
  return colon < 0 ? [key, null] : [key.slice(0, colon), key.slice(colon + 1)];
}
