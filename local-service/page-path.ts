/** Where a file of ours lies among the built pages, by its address on the web site or in the app. */
export function pagePath(path: string): string {
  return (
    path
      .replace(/^\/assessment(?=\/|$)/, "")
      // As the web site serves them, and links name them.
      .replace(/\/(test\.(detail|view)\.new|lib\/summer\/(summer|coach))(?=\?|$)/, "$&.html")
      .replace(
        /^\/media(?=\/((common|account)\/|(require\.config|main|__main)\.js))/,
        "/ui/davidivedar/media",
      )
      // The page itself reads which subject the address names.
      .replace(/^(\/ui\/browse\/practice)\/.*/, "$1/index.html")
  );
}
