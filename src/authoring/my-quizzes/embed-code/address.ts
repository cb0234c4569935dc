import { pageRoute, writeAddress } from "../../../runtime/address/page-address";

/** The test that the page's address names: by its id, or by its perma, as "quiz/fractions-review/user:ben". */
export function testIn(address: string): { testId: string; testPerma: string } {
  const name = pageRoute(address);
  return name.includes("/") ? { testId: "", testPerma: name } : { testId: name, testPerma: "" };
}

/** The folder above this page's own, on whatever scheme the page has that embeds the test. */
export function baseUrl(address: string): string {
  const { host, pathname } = new URL(address);
  const folder = pathname.slice(0, pathname.lastIndexOf("/views/") + 1);
  // Leaves out the build's own folder: the next build removes it, and the code must go on working.
  return `//${host}${folder.replace(/\/build-\d+\//, "/")}`;
}

/** What a teacher puts into a page of their own. The test's name may come from an address that anybody wrote. */
export function embedCode(address: string, test: string): string {
  const embedded = writeAddress(`${baseUrl(address)}embed.html`, { route: `test/detail/${test}` });
  const source = embedded.replaceAll("&", "&amp;").replaceAll('"', "&quot;");
  return `<iframe height="750" width="540" frameborder="0" src="${source}" ></iframe>`;
}
