// What the site's pages begin with, once their loader knows where it lies.
import { startSitePage } from "../../../../src/site/header/start";
import { onceParsed } from "../../../../src/site/once-parsed";

globalThis.define?.(
  ["common/controllers/navigation", "common/views/login.popup.view", "common/utils/utils"],
  (...parts: Parameters<typeof startSitePage>) => onceParsed(() => startSitePage(...parts)),
);
