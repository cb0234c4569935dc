// What the web site serves by absolute path. The phone app doesn't have it, nor does every site: the pages
// work without.

export function loadSiteSettings(): void {
  if (assessment_configs.isApp()) return;
  const script = document.createElement("script");
  script.src = "/js/settings/purejs";
  document.head.append(script);
}
