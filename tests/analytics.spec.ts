import { expect, test } from "./app.ts";
import { signIn } from "./learner.ts";

test("a host page that is left tells how long it was open", async ({ app, page }) => {
  await page.route("**/host?*", (route) =>
    route.fulfill({
      contentType: "text/html",
      body: `<script src="/assessment/ui/public/lib/orvexjs/orvexjs.js"></script>
        <script>orvexjs.set("config", { clientID: "1001" }); adsSubject = "algebra";</script>`,
    }),
  );
  await page.clock.setFixedTime("2030-01-01T10:00:00Z");
  await page.goto("/host?token=abc");
  // While requests are intercepted, those that outlive their page are lost.
  await page.unrouteAll();
  await page.clock.setFixedTime("2030-01-01T10:00:03Z");
  await page.evaluate(() => {
    Object.defineProperty(document, "visibilityState", { get: () => "hidden" });
    document.dispatchEvent(new Event("visibilitychange"));
  });
  await page.clock.setFixedTime("2030-01-01T10:00:05Z");
  const ids = await page.context().cookies();
  await page.goto("about:blank");

  await expect.poll(() => app.service.receivedAt("/orvex/record/event")).toHaveLength(1);
  const [event] = app.service.receivedAt("/orvex/record/event");
  expect(event!.form.eventType).toBe("VDQ_TIMESPENT");
  expect(JSON.parse(event!.form.payload!)).toMatchObject({
    URL: `${app.address}/host`,
    duration: 5,
    subject: "algebra",
    memberID: 2,
    sessionID: ids.find(({ name }) => name === "orvexjsSessionID")?.value,
  });
});

test("a signed-in learner's events leave with their id", async ({ app, page }) => {
  await signIn(page);
  await page.goto("/assessment/ui/?test/view/practice/H");
  await page.evaluate(() => ae.controllers.ads!.logEvent({}, "vdq_assessment_start"));
  const starts = () =>
    app.service
      .receivedAt("/orvex/record/event")
      .filter(({ form }) => form.eventType === "VDQ_ASSESSMENT_START")
      .map(({ form }) => JSON.parse(form.payload!).memberID);
  await expect.poll(starts).toEqual([1001]);
});
