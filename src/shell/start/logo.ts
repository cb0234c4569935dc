/** Shows the logo first and loads the app behind it, which may take a while. */
export function startWithLogo(loadApp: () => Promise<unknown>): void {
  const logo = document.querySelector<HTMLImageElement>("#logo")!;
  const shown = logo.complete
    ? Promise.resolve()
    : new Promise((resolve) => {
        logo.onload = resolve;
        logo.onerror = resolve;
      });
  const app = shown.then(() => {
    document.getElementById("loading")!.classList.remove("hide");
    return loadApp();
  });

  // The phone may hand over the link that opened the app before the app can take it.
  window.handleOpenURL = async (url) => {
    await app;
    globalThis.davidiveDarHelper!.handleOpenURL(url);
  };
}
