/** HTML with which visitors tell their friends of the maker. */
export function aboutUs(home: string): string {
  const address = `${home}${home.includes("?") ? "&" : "?"}utm_medium=email&utm_campaign=shares&utm_source=home`;
  const link = `<a href="${address.replaceAll("&", "&amp;")}" target="_blank">home page</a>`;
  return [
    "Hi:",
    "I thought you would like to know about Zembra.",
    "Zembra helps people learn math, science and English, with lessons, simulations and practice for every concept.",
    `Its ${home ? link : "home page"} shows all that there is.`,
    "",
    "Thanks!",
  ].join("<br>");
}
