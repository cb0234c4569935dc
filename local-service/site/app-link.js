// A browser can't open the app's own links. Where a page of the app opened this window, that page takes
// the link as the phone would hand it over.
const link = document.getElementById("app-link").getAttribute("href");
const app = window.opener;
if (typeof app?.handleOpenURL === "function") {
  app.handleOpenURL(link);
  window.close();
}
