import { setRequestDefaults } from "../platform/http";
import { startPhone } from "../platform/phone";
import { settings } from "../platform/settings";
import { onFullStorage } from "../platform/storage";
import { dropExpiredEntries } from "./cache/expired";
import { configure } from "./config";

/** Sets the configuration. Every page calls it before all else, and once. */
export function startRuntime(): void {
  startPhone();
  configure(settings());
  onFullStorage(dropExpiredEntries);
  // The app's pages have another origin than the service that knows their member.
  if (assessment_configs.isApp()) setRequestDefaults({ withCredentials: true });
}
