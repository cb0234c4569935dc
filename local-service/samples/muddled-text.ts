/**
 * HTML as several authors and older editors have left it. Changing one word in the editor must leave all else as it
 * was.
 */
export const muddle = [
  `<p class="lead" data-origin="old book">A long story begins with one letter.</p>`,
  `Loose words stand <b>between</b> the paragraphs`,
  `<p dir="rtl" lang="ar">إذا كان <img class="x-zembra-math" src="/math/inline/x%2By%3D3" alt="formula"> فما قيمة المجموع؟</p>`,
  `<p>An old picture of a formula on a line of its own: <img class="x-zembra-block-math" src="/math/block/%5Cfrac%7Ba%7D%7Bb%7D"></p>`,
  `<table border="1" class="marks"><caption>Marks of the year</caption><colgroup><col style="width: 30%"><col></colgroup>`,
  `<thead><tr><th scope="col">Name</th><th scope="col">Marks</th></tr></thead><tbody>`,
  `<tr><td rowspan="2">Ann</td><td><table class="inner"><tbody><tr><td>1</td><td>2</td></tr></tbody></table></td></tr>`,
  `<tr><td>3 &lt; 5 &amp; more</td></tr></tbody></table>`,
  `<ol start="3" type="a"><li>Third<ul><li>with <span style="color: #b03000;">colour</span></li></ul></li><li>Fourth</li></ol>`,
  `<dl><dt>Slope</dt><dd>How steep a line is</dd></dl>`,
  `<div class="x-zembra-element-box"><div class="x-zembra-element-box-header">Example</div><div class="x-zembra-element-box-body"><p>A box in a box.</p></div></div>`,
  `<iframe class="youtube-player" src="https://video.example/embed/1" width="480" height="270" frameborder="0"></iframe>`,
  `<p>And</p><p>&nbsp;</p>`,
  `<p>${"so it goes on and on, as nobody ever shortened it, ".repeat(12)}until it asks: how much is <em><strong>three</strong> quarters</em>?</p>`,
].join("");
