const logo = document.querySelector<HTMLImageElement>("#logo")!;
const shown = logo.complete
  ? Promise.resolve()
  : new Promise((resolve) => {
      logo.onload = resolve;
      logo.onerror = resolve;
    });

/** The logo comes first, the app behind it. */
const app = shown.then(() => {
  document.getElementById("loading")!.classList.remove("hide");
  return import("./start");
});

// The phone may hand over the link that opened the app before the app can take it.
window.handleOpenURL = async (url) => {
  await app;
  globalThis.davidiveDarHelper!.handleOpenURL(url);
};
