/** Tells the service that the phone app asks: some of what it has is for the web site alone. */
export function markedForApp(path: string): string {
  if (!assessment_configs.isApp()) return path;
  return `${path}${path.includes("?") ? "&" : "?"}content=zembraapp`;
}
