import { expect, test } from "vitest";
import { embedCode, testIn } from "./address";

const page = "https://views.example/assessment/build-123/ui/views/test.embed.html";

test("the code leads to the test on the site, whichever build and scheme the page came by", () => {
  expect(embedCode(`${page}?quiz/lines/user:ben#views`, "5a1b")).toBe(
    '<iframe height="750" width="540" frameborder="0" src="//views.example/assessment/ui/embed.html?test/detail/5a1b" ></iframe>',
  );
});

test("nothing in a name from an address ends the code's attribute", () => {
  expect(embedCode(page, `"><script>alert('1')</script>&x`)).toContain(
    `/%22%3E%3Cscript%3Ealert('1')%3C/script%3E%26x" ></iframe>`,
  );
});

test.each([
  ["?5a1b", { testId: "5a1b", testPerma: "" }],
  ["?quiz%2Flines%2Fuser%253Aben&ep=/home", { testId: "", testPerma: "quiz/lines/user:ben" }],
  ["?quiz/E%3Dmc2/ben", { testId: "", testPerma: "quiz/E=mc2/ben" }],
  ["", { testId: "", testPerma: "" }],
])("%s names a test", (query, named) => {
  expect(testIn(page + query)).toEqual(named);
});
