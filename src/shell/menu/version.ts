export function addAppVersionToMenu(): void {
  // The sign-in page has one line below each of its forms.
  for (const line of document.querySelectorAll("#app_version")) {
    line.textContent = `v${assessment_configs.VERSION}`;
  }
}
