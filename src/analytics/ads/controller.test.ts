/*
 * Sends one event through `ads` to an address set by the page and checks the request that arrived
 * there.
 */
import { expect, test } from "vitest";
import { received } from "../../../tests/setup/service";
import { ads } from "./controller";

test("events reach the address that the host page names", async () => {
  const address = "/orvex/record/event/of-a-host-page";
  globalThis.vbdweb_settings = { ads_logging_api: address };
  ads.init();
  // Success and failure both end the wait, so a failed request shows up in the assertions below.
  await new Promise<void>((ended) => {
    ads.logEvent({ memberID: "77" }, "vdq_assessment_start", {
      success: ended,
      error: ended,
    });
  });

  const events = await received(address);
  expect(events).toHaveLength(1);
  expect(events[0]!.form).toMatchObject({ eventType: "VDQ_ASSESSMENT_START", clientID: "1001" });
  expect(JSON.parse(events[0]!.form.payload!)).toMatchObject({
    memberID: 77,
    appContext: "davidiveDar_Android",
  });
});
