export function addAppVersionToMenu(): void {
  // Several elements may have this id: the sign-in page has one below each of its forms.
  for (const line of document.querySelectorAll("#app_version")) {
    line.textContent = `v${assessment_configs.VERSION}`;
  }
}
