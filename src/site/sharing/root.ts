import type { ShareData } from "../../sharing/shared";

/** Where the site keeps our files and sends its e-mails, for a page that stands elsewhere. */
export const rootFor = ({ _zembra }: ShareData): string => (_zembra ? "" : (globalThis.shareRootPath ?? ""));

declare global {
  var shareRootPath: string | undefined;
}
