import { type PlaneOptions, planeOver } from "../../sharing/plane";
import { siteModule } from "../loader";
import { linkSheet } from "../own-sheet";
import type { shareViaEmailView } from "./dialog";
import { rootFor } from "./root";

const place = planeOver(() =>
  siteModule<typeof shareViaEmailView>("media/common/js/views/share.via.email.view"),
);

/** Puts a paper plane on a page of the site, or lets controls of its own share it. */
export function loadSharePlane(options: PlaneOptions): void {
  globalThis.shareRootPath ??= "";
  linkSheet(`${rootFor(options.shareData)}/media/common/css/shareplane.css`, () => {});
  place(options);
}

declare global {
  var loadSharePlane: ((options: PlaneOptions) => void) | undefined;
}
