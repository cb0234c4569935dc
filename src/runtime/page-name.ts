/** The title for places where everything around says "practice" already. */
export const shortTitle = (title: string): string => title.replace(/ Practice$/, "");

/** What the browser's tab and search engines say of a page that shows a test. */
export function namePage(title: string): void {
  document.title = `${title} | Zembra`;
  const description = `Answer questions for ${shortTitle(title)} practice`;
  document.querySelector('meta[name="description"]')?.setAttribute("content", description);
}
