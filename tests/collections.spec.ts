import { expect, test } from "./app.ts";
import { answerRightly, question, signIn } from "./learner.ts";

test.use({ hasTouch: true, isMobile: true, viewport: { width: 390, height: 844 } });

test("a page that has nothing but the scripts shows a collection, and what was practised in it", async ({
  page,
  app,
}) => {
  await signIn(page);
  // A host page without the app's configuration and without a header.
  await page.route(
    ({ pathname }) => pathname === "/collection.html",
    (route) =>
      route.fulfill({
        contentType: "text/html",
        body: `<meta name="viewport" content="width=device-width">
        <main></main>
        <script>var modules = {}, define = (name, needed, make) => { modules[name] = make(); };</script>
        <script src="/assessment/ui/davidivedar/config/practice-app-config.js"></script>
        <script src="/assessment/ui/browse/dist/collection.js"></script>
        <script>
          const settings = { handle: "ready-for-algebra", creatorID: 3, isLoggedIn: true };
          collectionBrowse.loadCollection({ container: document.querySelector("main"), settings });
        </script>`,
      }),
  );
  await page.goto("/collection.html");
  expect(await page.evaluate("davidiveDarBranches.length")).toBe(21);
  expect(await page.evaluate("modules['zembra-ajax'].default('/vbd/get/my/counts')")).toEqual({
    "assignment-count": expect.any(Number),
  });
  const topic = page.getByRole("button", { name: "Equations" });
  await expect(topic.locator(".icon").last()).toHaveCSS("mask-image", /url/);
  await topic.tap();
  await page.getByRole("link", { name: "Linear Equations" }).tap();
  await page.getByRole("button", { name: "Start practicing" }).tap();
  await question(page).waitFor();
  await answerRightly(page, app);
  await page.getByRole("button", { name: "Next" }).tap();
  await page.goto("/collection.html");
  await page.getByRole("button", { name: "Equations" }).tap();
  await expect(page.getByRole("listitem").filter({ hasText: "Linear Equations" }).last()).toContainText(
    "10%",
  );
});
