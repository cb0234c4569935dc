/**
 * Puts the page's style sheets on, which load without holding up its loader. Ends when all are there or lost; the looks
 * of the loader alone then go.
 */
export async function putSheetsOn(): Promise<void> {
  const sheets = document.querySelectorAll<HTMLLinkElement>("link[data-sheet]");
  await Promise.all([...sheets].map(putOn));
  document.getElementById("first-look")?.remove();
}

const putOn = (ahead: HTMLLinkElement): Promise<void> =>
  new Promise((end) => {
    const sheet = ahead.cloneNode() as HTMLLinkElement;
    sheet.rel = "stylesheet";
    for (const event of ["load", "error"]) sheet.addEventListener(event, () => end());
    ahead.replaceWith(sheet);
  });
