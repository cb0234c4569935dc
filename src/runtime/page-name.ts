/** What the browser's tab and search engines say of a page that shows a test. */
export function namePage(title: string): void {
  document.title = `${title} | Zembra`;
  const description = `Answer questions for ${title.replace(/ Practice$/, "")} practice`;
  document.querySelector('meta[name="description"]')?.setAttribute("content", description);
}
