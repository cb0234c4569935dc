import { describe, expect, test } from "vitest";
import { processMath } from "./math-markup";

describe("math of a text", () => {
  const read = (content: string) => {
    const page = document.createElement("div");
    page.innerHTML = processMath(content);
    return page.querySelector("span")!;
  };

  test.each([
    ["x^2", "@$\\begin{align*}x^2\\end{align*}@$"],
    ["a<b", "@$\\begin{align*}a<b\\end{align*}@$"],
    ["\\begin{align}x\\end{align}", "@$\\begin{align}x\\end{align}@$"],
    ["5%", "@$\\begin{align*}5%\\end{align*}@$"],
  ])("a span with %s", (tex, expected) => {
    const encoded = tex === "5%" ? tex : encodeURIComponent(tex);
    const span = read(
      `<span class="x-zembra-mathEditor" data-tex="${encoded}" data-tex-drawn="x">old</span>`,
    );
    expect(span.textContent).toBe(expected);
    expect(span.getAttributeNames()).toEqual(["class", "data-tex", "contenteditable"]);
  });

  test("an older picture becomes a span", () => {
    const span = read(`<img class="x-zembra-math" src="https://x.example/math/inline/x%5E2%2Fy">`);
    expect({ ...span.dataset }).toEqual({
      mathmethod: "inline",
      contenteditable: "false",
      edithtml: "",
      tex: "x%5E2%2Fy",
      mathClass: "x-zembra-math",
    });
    expect(span.textContent).toBe("@$\\begin{align*}x^2/y\\end{align*}@$");
  });

  test("the rest stays, but for math without TeX", () => {
    const picture = `<img class="x-zembra-math" src="https://x.example/a.png">`;
    expect(processMath(` <b>x</b><span class="x-zembra-mathEditor">?</span>${picture} `)).toBe(
      `<b>x</b>${picture}`,
    );
  });
});
