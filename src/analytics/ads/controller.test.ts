import { expect, test } from "vitest";
import { ads } from "./controller";

test("events reach the address that the host page names", async () => {
  const address = "/orvex/record/event/of-a-host-page";
  globalThis.vbdweb_settings = { ads_logging_api: address };
  ads.init();
  await new Promise<void>((ended) => {
    ads.logEvent({ memberID: "77" }, "vdq_assessment_start", {
      success: ended,
      error: ended,
    });
  });

  const received = await fetch(`/service-control/received?path=${address}`).then((reply) => reply.json());
  expect(received).toHaveLength(1);
  expect(received[0].form).toMatchObject({ eventType: "VDQ_ASSESSMENT_START", clientID: "1001" });
  expect(JSON.parse(received[0].form.payload)).toMatchObject({
    memberID: 77,
    appContext: "davidiveDar_Android",
  });
});
