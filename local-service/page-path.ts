/** Where a file of ours lies among the built pages, by its address on the web site or in the app. */
export function pagePath(path: string): string {
  return path
    .replace(/^\/assessment(?=\/|$)/, "")
    .replace(/^\/media\/common(?=\/)/, "/ui/davidivedar/media/common");
}
