import { expect, test } from "vitest";
import { repeated } from "./words";

let count = 0;
const formula = (tex: string) =>
  `<span class="x-zembra-mathEditor" data-tex="${encodeURIComponent(tex)}" id="f${++count}">@$${tex}@$</span>`;
const picture = (file: string) => `<p><img src="/${file}" alt="${++count}"></p>`;

test.each<[string, string, boolean]>([
  ["Paris", "<p>paris&nbsp;</p>", true],
  ["1.0", "<p><strong>1</strong></p>", true],
  ["102", "<p>10<sup>2</sup></p>", false],
  ["<p>re<strong>cord</strong></p>", "<p><strong>re</strong>cord</p>", false],
  [formula("a+b"), `<p>${formula("a + b")}</p>`, true],
  [formula("\\delta"), formula("\\Delta"), false],
  ["$a$ CM", "<p>$a$ cm</p>", true],
  ["$a$", "$A$", false],
  [`${formula("x")} m`, `${formula("x")} cm`, false],
  [picture("cat.png"), picture("cat.png"), true],
  [picture("cat.png"), picture("dog.png"), false],
])("%s and %s say the same to a learner: %s", (one, other, isSame) => {
  expect(repeated(["else", one, other]).size > 0).toBe(isSame);
});
