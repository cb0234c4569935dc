import { expect, test } from "vitest";
import { answerNext } from "../../../tests/setup/service";
import { fetchReply } from "./fetch-reply";

test.each([
  ["the payload", { status: 0, response: { total: 3 } }, { total: 3 }],
  [
    "a refusal, in the service's words",
    { status: 2063, response: { message: "It has moved" } },
    { reason: "refused", status: 2063, message: "It has moved" },
  ],
  ["that nobody is signed in", { status: 1009, response: {} }, { reason: "signed out", status: 1009 }],
  ["an address that isn't there", { httpStatus: 404 }, { reason: "refused", status: 404 }],
  ["a lost connection", { drop: true }, { reason: "lost", status: undefined }],
])("a request always ends, here with %s", async (_, answer, outcome) => {
  await answerNext("/vbd/get/anything", answer);
  const ended = await fetchReply("/vbd/get/anything").catch((failure) => failure);
  expect(ended).toMatchObject(outcome);
});

test("an id from the address can't turn a request into another", async () => {
  await expect(fetchReply("/vbd/get/../../auth/logout/member")).rejects.toMatchObject({ reason: "refused" });
});
