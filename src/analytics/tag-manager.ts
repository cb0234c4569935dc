import { settings } from "../platform/settings";

/** Reads what pages push to `dataLayer`. The phone app has a tracker of its own. */
export function loadTagManager(): void {
  const address = settings().TAG_MANAGER_URL;
  if (!address || assessment_configs.isApp()) return;
  const script = document.createElement("script");
  script.src = address;
  document.head.append(script);
}
