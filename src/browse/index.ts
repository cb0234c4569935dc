import { draw } from "../platform/markup";
import { useResponseCache } from "../runtime/cache/cache-hooks";
import { begin } from "./begin";
import { start } from "./store";
import { browsePage } from "./view";

/** The web site's way to its practices, for members and guests. */
export function startBrowse(): void {
  useResponseCache();
  document.body.replaceChildren();
  start((state) => draw(browsePage(state), document.body));
  begin();
}
