import { expect, test } from "vitest";
import { received } from "../../tests/setup/service";
import { publishPageEvents } from "./page-events";

test("any script of the page records an event, for the member who is signed in", async () => {
  publishPageEvents();
  const events = async () =>
    (await received("/orvex/record/event"))
      .filter(({ form }) => form.eventType === "SC_STEP")
      .map(({ form }) => JSON.parse(form.payload!));
  globalThis.ads_userid = "78";
  for (const payload of [null, "text", {}, { memberID: 5 }])
    _zembra!.logEvent("sc_step", payload as object as never);
  _zembra!.eventQueue.push("sc_step", { memberID: 6 });
  _zembra!.eventQueue.flush();
  _zembra!.eventQueue.flush();
  await expect.poll(events).toHaveLength(3);
  expect((await events()).map(({ memberID }) => memberID).sort()).toEqual([5, 6, "78"]);
});
