import { expect, test } from "vitest";
import { missingInReport } from "./rules";
import { firstImprove } from "./state";

const written = { ...firstImprove, errorType: "Question", reason: "The sum is wrong." };

test.each([
  ["no issue type", { errorType: "" }, "Please select an issue type"],
  ["blank details", { reason: " \n" }, "Please provide some details for your error report."],
  ["no address", { email: "" }, "Please provide an email id"],
  ["an address without a dot", { email: "jo@example" }, "Incorrect email id"],
  ["an address without an @", { email: "jo.example.com" }, "Incorrect email id"],
  ["an address with blanks around it", { email: " jo@example.com" }, "Incorrect email id"],
  ["a numeric host", { email: "jo@[127.0.0.1]" }, ""],
  ["a quoted name", { email: '"jo doe"@example.com' }, ""],
])("a guest's report with %s", (_, change, expected) => {
  expect(missingInReport({ ...written, email: "jo@example.com", ...change }, false)).toBe(expected);
});

test("a member's report needs no address", () => {
  expect(missingInReport(written, true)).toBe("");
});
