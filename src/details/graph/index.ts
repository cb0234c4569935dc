/*
 * Draws one graph into a given element and lets two sides renew it: the page's own load, and
 * callers of what publishGraph is handed. Both go through show, which draws the outcome first and
 * then calls resize.
 */
import { attemptsGraph } from "../../components/attempts-graph";
import { type Outcome, outcome, outcomeOf } from "../../components/outcome";
import type { Try } from "../../components/tries";
import { draw, html } from "../../platform/markup";
import { readAddress } from "../../runtime/address/page-address";
import { bindForResize, resize } from "../../runtime/frame/frame-size";
import { findTries } from "./load";
import { publishGraph } from "./publish";
import "./graph.css";

/** For pages of the web site that frame it: a member's last tries at a test, and nothing else. */
export function startGraphPage(place: HTMLElement): void {
  bindForResize();
  const show = (tries: Outcome<Try[]>) => {
    draw(outcome(tries, { show: graph, repeat: load }), place);
    resize();
  };
  async function load(): Promise<void> {
    show("waiting");
    show(await outcomeOf(findTries(readAddress().parameters)));
  }
  // Comes before the first load, so that a framing page finds the functions while the tries are
  // still awaited.
  publishGraph({ load, show });
  void load();
}

const graph = (tries: Try[]) =>
  html`<div id="testDetail" class=${tries.length > 0 ? "with-attempt" : "no-attempt"}>${attemptsGraph({ tries })}</div>`;
