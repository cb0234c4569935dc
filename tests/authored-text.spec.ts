import { expect, test } from "./app.ts";
import { signIn } from "./learner.ts";

test.use({ hasTouch: true });

test("nothing that an author writes leads out of the practice", async ({ page, context }) => {
  const text = `<label for="submitTest">Label</label>
    <img src="../img/icon.svg" alt="Map" width="90" height="90" usemap="#map1">
    <map name="map1"><area shape="rect" coords="0,0,90,90" href="/elsewhere"></map>`;
  await page.route("**/render/questionInstance/**", async (route) => {
    const reply = await route.fetch();
    const body = await reply.json();
    body.response.stem.displayText = text;
    await route.fulfill({ json: body });
  });
  await signIn(page);
  const address = "/ui/index.html?test/view/practice/Linear-Equations-practice";
  await page.goto(address);

  await page.getByText("Label", { exact: true }).tap();
  const beside = context.waitForEvent("page");
  await page.getByRole("img", { name: "Map" }).tap();
  await expect(await beside).toHaveURL(/elsewhere/);
  await expect(page).toHaveURL(address);
  await expect(page.locator(".response-row").first()).toBeVisible();
});
