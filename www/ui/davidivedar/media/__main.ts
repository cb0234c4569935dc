// What the site's pages begin with, once their loader knows where it lies.

import { onceParsed } from "../../../../src/platform/once-parsed";
import { startSitePage } from "../../../../src/site/header/start";

globalThis.define?.(
  ["common/controllers/navigation", "common/views/login.popup.view", "common/utils/utils"],
  (...parts: Parameters<typeof startSitePage>) => onceParsed(() => startSitePage(...parts)),
);
