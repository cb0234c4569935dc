import { draw, html } from "../../src/platform/markup";
import { publishRuntime } from "../../src/runtime/publish";
import { startRuntime } from "../../src/runtime/start";

interface Sample {
  title: string;
  /** Draws the component in its present state. `redraw` draws it anew after a change. */
  sample(redraw: () => void): unknown;
}

// Shows the components of several screens, each by a file in samples/.
startRuntime();
publishRuntime();
const samples = Object.values(import.meta.glob<Sample>("./samples/*.ts", { eager: true }));
const container = document.getElementById("samples")!;
const redraw = () =>
  draw(
    samples.map(({ title, sample }) => html`<h3>${title}</h3>${sample(redraw)}`),
    container,
  );
redraw();

const icons = Object.keys(import.meta.glob("./icons/*.svg", { eager: true, query: "?url" }));
draw(
  icons.map((file) => {
    const name = file.slice("./icons/".length, -".svg".length);
    return html`<li><span class="icon icon-${name}"></span>${name.replace("_", " ")}</li>`;
  }),
  document.querySelector<HTMLElement>(".icons")!,
);
