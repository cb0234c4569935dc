/*
 * Puts stored HTML through read and write and compares what comes out with what went in. While a
 * block is still in sources, write returns it from there, so one test empties sources to have the
 * blocks serialized as well. The other cases cover what changes on purpose: old pictures of
 * formulas, variables that become chips, texts without content, and markup that runs code.
 */
import { expect, test } from "vitest";
import { read, sources } from "./read";
import { write } from "./write";

/**
 * The TeX stands here twice: encoded in data-tex, where x^2 becomes x%5E2, and unescaped in the
 * element's text. What more adds has to begin with a space, as it follows an attribute directly.
 */
const formula = (tex: string, more = "") =>
  `<span class="x-zembra-mathEditor" data-tex="${encodeURIComponent(tex)}" contenteditable="false"${more}>@$\\begin{align*}${tex}\\end{align*}@$</span>`;

/** What an author's text may hold after years of other editors. */
const table =
  '<table class="x" border="1" data-grade="7"><caption>Scores</caption><colgroup><col style="width:30%"><col></colgroup><thead><tr><th scope="col">Name</th><th>Points</th></tr></thead><tbody><tr class="odd"><td rowspan="2">Ann</td><td><table class="inner"><tbody><tr><td>1</td><td>2</td></tr></tbody></table></td></tr><tr><td>3</td></tr></tbody></table>';
const texts: [name: string, html: string][] = [
  ["nested tables", table],
  [
    "attributes that others read",
    '<p data-ov-id="7" lang="es" style="margin-left: 30px;">a <a class="x-zembra-crossref" href="/c/a?b=1&amp;c=2" id="ref7">b</a></p>',
  ],
  ["text without a tag", "3/4 of <em>all</em>"],
  [
    "lists in lists",
    '<ol start="3" type="a"><li style="color: red;">A<ul><li>B</li></ul></li><li>D</li></ol>',
  ],
  [
    "a glossary",
    "<dl><dt>Slope</dt><dd>Rise over run</dd><dt>Root</dt><dd><p>Where f is 0</p><ul><li>or none</li></ul></dd></dl>",
  ],
  [
    "frames and films",
    '<iframe src="https://video.example/embed/1" width="480" height="270"></iframe><p><video src="https://video.example/a.mp4" controls=""></video> end</p>',
  ],
  [
    "colours in each other",
    '<p><span style="color: #ff0000;"><span style="background-color: #ffff00;">hot</span></span></p>',
  ],
  ["empty anchors", '<p>a<span id="anchor1"></span>b<a id="here"></a></p>'],
  ["spaces and signs", "<pre>  two\n    lines &lt;b&gt;\n</pre><p>5 &lt; 6 &amp; 7&nbsp;&nbsp;x “q”</p>"],
  ["right to left, with a formula", `<p dir="rtl">مرحبا ${formula("x^2", ' id="m7"')} عالم</p>`],
  ["prices and variables", "<p>You buy $x$ pens at $5 each, $y$ and $.</p>"],
];

test.each(texts)("%s come back as they were, also when their block is written anew", (_, html) => {
  const doc = read(html, ["x"]);
  expect(write(doc)).toBe(html);
  // Without its source, a block is serialized from its nodes, so attributes and spaces have to
  // survive in those.
  for (const block of doc.content.content) sources.delete(block);
  expect(write(doc)).toBe(html);
});

test("an older picture of a formula becomes a formula, with an id of its own", () => {
  const stored = write(read('<p><img class="x-zembra-block-math" src="/math/block/a%2Fb"></p>'));
  expect(stored).toMatch(/data-mathmethod="block".* data-tex="a%2Fb".* id="\w+"/);
  expect(write(read(stored))).toBe(stored);
});

test("only names of variables become chips, and none inside a formula", () => {
  // The $5 stays text, and the $x$ right behind it is still found. With the first one and the one
  // in the span, that makes three.
  const doc = read(`<p>$x$ for $5$x$, $y$ ${formula("$x$^2")} <span class="c-variable">$x$</span></p>`, [
    "x",
  ]);
  const chips: string[] = [];
  doc.descendants((node) => {
    if (node.type.name === "variable") chips.push(node.attrs.name);
  });
  expect(chips).toEqual(["x", "x", "x"]);
});

// A row holds a name, the text to read and what write has to return. In the malformed formula,
// 5%25 becomes 5%, which can't be decoded.
test.each([
  ["nothing", "", ""],
  ["an empty paragraph", "<p>&nbsp;</p>", ""],
  ["a picture", '<p><img src="a.png"></p>', '<p><img src="a.png"></p>'],
  [
    "a malformed formula",
    `<p>a${formula("5%").replace("5%25", "5%")}</p>`,
    `<p>a${formula("5%").replace("5%25", "5%")}</p>`,
  ],
  ["a formula without TeX", '<p>a<span class="x-zembra-mathEditor">x</span></p>', "<p>a</p>"],
  ["parts of forms", "<p>a <button>b</button><textarea>c</textarea></p>", "<p>a bc</p>"],
])("%s", (_, html, stored) => {
  expect(write(read(html))).toBe(stored);
});

test("what acts never reaches the page or the store", () => {
  const html = write(
    read(
      '<p onclick="hit()">a<img src="x" onerror="hit()"><a href="javascript:hit()">b</a><script>hit()</script><svg onload="hit()"></svg><iframe srcdoc="<script>hit()</script>"></iframe></p>',
    ),
  );
  // Every script above calls hit, so one search finds any that is left. The next line rules out
  // that the text was merely emptied.
  expect(html).not.toContain("hit");
  expect(html).toContain("<p>a");
});
