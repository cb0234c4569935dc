import { arithmeticWidget } from "../../arithmetic/widget";
import { draw, html, keyed } from "../../platform/markup";
import { log } from "../../runtime/log";
import type { Renderer } from "../renderer";

/** The exercise on the page; there is one at a time. */
let widget: ReturnType<typeof arithmeticWidget> | undefined;

/**
 * Long-hand arithmetic. The exercise draws itself, judges every digit and hands in its answer. It needs a host's
 * context, and draws nothing without one.
 */
export const ArithmeticInteractiveQuestion: Renderer = {
  type: "arithmetic-interactive",
  answeredBy: "itself",
  render: {
    question(_container, question, context) {
      log("arithmetic-interactive: question");
      if (!context?.stemContainer) return;
      // The widget finds its place by this id. A dialog may ask an exercise while the last one still lies below it.
      document.getElementById("arithmetic-interactive")?.removeAttribute("id");
      // A new element for each exercise, since what an exercise binds to the page goes with its element.
      draw(html`${keyed({}, html`<div id="arithmetic-interactive"></div>`)}`, context.stemContainer);
      if (context.responseContainer) draw(html``, context.responseContainer);
      widget = arithmeticWidget();
      widget.createContainers();
      widget.processResponse(question);
    },
    feedback: () => null,
  },
  getUserInput: () => 123,
  choose: () => false,
  release: () => widget?.release(),
};
