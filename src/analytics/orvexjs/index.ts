/**
 * The analytics library: every page records through it what its users do. It reaches host pages as a
 * script that stands alone, so it depends on nothing but a few small files of the platform.
 */
import { onComeBack } from "../../platform/come-back";
import "./require-document";
import { followMarkup } from "./declarative";
import { createInstance, type Instance } from "./instance";
import { extend } from "./merge";
import { followTests } from "./optimizely";
import { factoryEvents } from "./page-time";
import { type OrvexQueue, orvexQueue } from "./queue";
import { Storage } from "./storage";

/** The page's one shared instance; called with a configuration, it makes an instance of its own. */
export interface Orvexjs extends Instance {
  (configuration?: object): Instance;
  extend: typeof extend;
  Storage: typeof Storage;
}

declare global {
  var orvexjs: Orvexjs | undefined;
  var orvex: OrvexQueue | undefined;
}

/** Started by whoever needs it first. A host page may hold the script too: its clicks still count once. */
export function sharedLibrary(): Orvexjs {
  globalThis.orvexjs ??= start();
  return globalThis.orvexjs;
}

function start(): Orvexjs {
  const shared = createInstance();
  followMarkup(shared);
  followTests(shared);
  // After the plugins: settings from the queue replace whole groups, and the plugins have kept a copy of the rest.
  orvexQueue(shared);
  handleConfiguration(shared);

  const { orvexjsOnload, orvexjsOnBeforeUnload, orvexjsOnPageHide } = factoryEvents(shared);
  if (document.readyState === "complete") orvexjsOnload();
  else addEventListener("load", orvexjsOnload);
  // A page that comes back by "Back" begins anew: the time while nobody saw it doesn't count.
  onComeBack(orvexjsOnload);
  addEventListener("beforeunload", orvexjsOnBeforeUnload);
  addEventListener("pagehide", orvexjsOnPageHide);
  return Object.assign((configuration?: object) => createInstance(configuration), shared, {
    extend,
    Storage,
  });
}

/** Removes the fields that are switched off from the library's own record, so that they stay away from every event. */
function handleConfiguration(instance: Instance): void {
  const { mixins, trackScreenResolution, trackReferrer } = instance.get("config");
  if (!trackScreenResolution) {
    delete mixins.resWidth;
    delete mixins.resHeight;
  }
  if (!trackReferrer) delete mixins.url_referrer;
}
