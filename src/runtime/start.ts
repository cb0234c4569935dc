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
  // The app's pages have another origin than the service, which knows the member by its cookies.
  if (assessment_configs.isApp()) setRequestDefaults({ withCredentials: true });
}
