import type { Page } from "@playwright/test";
import { expect, test } from "./app.ts";
import { signIn } from "./learner.ts";

test.use({ hasTouch: true });

const address = "/ui/index.html?test/view/practice/Linear-Equations-practice";

async function openQuestion(page: Page, text: string): Promise<void> {
  await page.route("**/render/questionInstance/**", async (route) => {
    const reply = await route.fetch();
    const body = await reply.json();
    body.response.stem.displayText = text;
    await route.fulfill({ json: body });
  });
  await signIn(page);
  await page.goto(address);
}

test("nothing that an author writes leads out of the practice", async ({ app, page, context }) => {
  await openQuestion(
    page,
    `<label for="submitTest">Label</label>
    <img src="../img/icon.svg" alt="Map" width="90" height="90" usemap="#map1">
    <map name="map1"><area shape="rect" coords="0,0,90,90" href="/elsewhere"></map>`,
  );

  await page.getByText("Label", { exact: true }).tap();
  const beside = context.waitForEvent("page");
  await page.getByRole("img", { name: "Map" }).tap();
  await expect(await beside).toHaveURL(`${app.address}/elsewhere`);
  await expect(page).toHaveURL(app.phone.address + address);
  await expect(page.locator(".response-row").first()).toBeVisible();
});

for (const [box, style] of [
  ["without height", "height: 0"],
  ["without width", "float: left; width: 0"],
]) {
  test(`a picture in a box ${box} covers none of the page's own controls`, async ({ page }) => {
    const picture = `<img src="../img/icon.svg" style="max-width: none; width: 2000px; height: 1200px" alt="Cover">`;
    await openQuestion(page, `<div style="${style}"><a href="https://x.example">${picture}</a></div>Text`);
    await page.getByRole("img", { name: "Cover" }).waitFor();
    await page.getByRole("button", { name: "Improve this question" }).tap();
    await expect(page.getByRole("dialog", { name: "Improve this question" })).toBeVisible();
  });
}
