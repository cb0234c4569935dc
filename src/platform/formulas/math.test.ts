import { beforeEach, expect, test } from "vitest";
import { texOf, typeset } from "./math";

const page = document.createElement("main");
document.body.append(page);
beforeEach(() => page.replaceChildren());

test.each([
  ["in a line", "@$x^2@$", "x^2", false],
  ["on its own line", "@$$\\frac{1}{2}@$$", "\\frac{1}{2}", true],
  [
    "align inside a line",
    "@$\\begin{align*}a&=b\\\\c&=d\\end{align*}@$",
    "\\begin{align*}a&=b\\\\c&=d\\end{align*}",
    false,
  ],
  ["alignat", "@$\\begin{alignat}{2}a&=b\\end{alignat}@$", "\\begin{alignat}{2}a&=b\\end{alignat}", false],
  ["cancelled", "@$\\cancel{x}\\bcancel{y}@$", "\\cancel{x}\\bcancel{y}", false],
  ["chemistry", "@$\\ce{2H2 + O2 <=> 2H2O}@$", "\\ce{2H2 + O2 <=> 2H2O}", false],
  ["AMS signs", "@$x \\leqslant \\mathbb{R} < 3@$", "x \\leqslant \\mathbb{R} < 3", false],
])("draws a formula %s", async (_, text, tex, display) => {
  page.append("So ", text, " holds");
  await typeset(page);
  expect(page.querySelector(".katex .katex-html")).not.toBeNull();
  expect(page.querySelector(".katex-error")).toBeNull();
  expect(page.querySelector(".katex-display") !== null).toBe(display);
  expect(texOf(page)).toBe(tex);
  expect(page.firstChild?.textContent).toBe("So ");
  expect(page.lastChild?.textContent).toBe(" holds");
});

test("no line begins with the mark that ends a formula", async () => {
  page.innerHTML =
    '<p style="width: 24px">Is <span class="x-zembra-mathEditor">@$x^2@$</span>? Or @$y@$, or</p>';
  await typeset(page);
  for (const formula of page.querySelectorAll("[data-tex-drawn]")) {
    const mark = document.createRange();
    mark.selectNodeContents(formula.closest("p > span")!.lastChild!);
    expect(mark.getBoundingClientRect().left).toBeGreaterThan(formula.getBoundingClientRect().left);
  }
  expect(page.querySelectorAll("[data-tex-drawn]")).toHaveLength(2);
});

test("the same numbered formula is drawn each time", async () => {
  page.append("@$E \\label{a}@$ and @$E \\label{a}@$");
  await typeset(page);
  expect(page.textContent).not.toContain("label");
  expect(page.querySelectorAll(".katex")).toHaveLength(2);
});

test("what a narrow page can't show of a formula scrolls in its line", async () => {
  page.innerHTML =
    '<p style="width: 120px">Is @$\\begin{align*}\\frac{a+b+c+d+e+f+g+h}{2}\\end{align*}@$</p>';
  await typeset(page);
  const line = page.querySelector("p")!;
  expect(line.scrollWidth).toBeLessThan(130);
  const scrolls = [...line.querySelectorAll("*")].find((part) => {
    part.scrollLeft = 50;
    return part.scrollLeft === 50;
  });
  expect(scrolls).toBeDefined();
});

test("in a text that runs to the left, a formula runs to the right", async () => {
  page.innerHTML = '<p dir="rtl">ما هو @$\\begin{align*}x+2=5\\end{align*}@$</p>';
  await typeset(page);
  const parts = [...page.querySelectorAll(".mord")].map((sign) => sign.getBoundingClientRect().left);
  expect(parts).toEqual(parts.toSorted((a, b) => a - b));
});

test("a colour holds for one group", async () => {
  page.append("@$\\color{red}{x}+y@$");
  await typeset(page);
  const coloured = [...page.querySelectorAll<HTMLElement>(".katex-html [style*='color']")];
  expect(coloured.map((element) => element.textContent)).toEqual(["x"]);
});

test("draws what the quick typesetter refuses, its rare signs and links included", async () => {
  page.append(
    "@$\\enclose{circle}{\\mathbb{R}\\mathfrak{A}}@$ and @$\\mmlToken{mi}[href=javascript:alert(1) id=submit]{x}@$",
  );
  await typeset(page);
  expect(page.querySelectorAll("mjx-container svg").length).toBe(2);
  expect(page.querySelector("a, #submit")).toBeNull();
});

test("a formula covers nothing beside it", async () => {
  page.innerHTML = "<button>Next</button> @$\\hspace{-5em}\\rule{5em}{1em}@$";
  await typeset(page);
  expect(page.querySelector(".katex-rule")).not.toBeNull();
  const { right, bottom } = page.querySelector("button")!.getBoundingClientRect();
  expect(document.elementFromPoint(right - 6, bottom - 8)?.textContent).toBe("Next");
});

test("what is no formula stays as it was written", async () => {
  page.innerHTML = `<code>@$x@$</code><textarea>@$x@$</textarea><p>5 @ $3</p><b>@$\\frac{@$</b>`;
  await typeset(page);
  expect(page.querySelector("svg, .katex")).toBeNull();
  expect(page.querySelector("b")?.textContent).toBe("\\frac{");
});

test("typesetting twice, also at once, draws once", async () => {
  page.append("@$x@$ @$y@$");
  await Promise.all([typeset(page), typeset(page)]);
  await typeset(page);
  expect(page.querySelectorAll(".katex").length).toBe(2);
});

test("screen readers get the signs of a formula, without a wrapper that some of them skip", async () => {
  page.append("Solve @$6x + 3 = 21@$.");
  await typeset(page);
  expect(page.querySelector("math > mrow")?.textContent).toBe("6x+3=21");
});

test("a copied formula is whole, though only its signs are selected; a single number means itself", async () => {
  page.append("@$\\frac{1}{2}@$");
  await typeset(page);
  const copyOf = (range: [Node, Node]) => {
    const clipboardData = new DataTransfer();
    getSelection()!.setBaseAndExtent(range[0], 0, range[1], 1);
    page.dispatchEvent(new ClipboardEvent("copy", { clipboardData, bubbles: true, cancelable: true }));
    return clipboardData.getData("text/html");
  };
  const signs = [...page.querySelectorAll(".mfrac .mord .mord")].map((sign) => sign.firstChild!);
  expect(copyOf([signs[0]!, signs[1]!])).toContain('<span data-tex-drawn="\\frac{1}{2}"');
  expect(copyOf([signs[0]!, signs[0]!])).toBe("");
});
