import { onceParsed } from "../../platform/once-parsed";
import { type PlaneOptions, planeOver } from "../../sharing/plane";
import { linkSheet } from "../own-sheet";
import { findShareDialog } from "./find-dialog";
import { rootFor } from "./root";

const place = planeOver(findShareDialog);

/** Puts a paper plane on a page of the site, or lets controls of its own share it. */
export function loadSharePlane(options: PlaneOptions): void {
  globalThis.shareRootPath ??= "";
  linkSheet(`${rootFor(options.shareData)}/media/common/css/shareplane.css`, () => {});
  onceParsed(() => place(options));
}

declare global {
  var loadSharePlane: ((options: PlaneOptions) => void) | undefined;
}
