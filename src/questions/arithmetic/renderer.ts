import { arithmeticWidget } from "../../arithmetic/widget";
import { draw, html } from "../../platform/markup";
import { log } from "../../runtime/requests/requests";
import type { Renderer } from "../renderer";

/**
 * Long-hand arithmetic. The exercise draws itself, judges each digit and hands in its answer; each question gets
 * one of its own. It needs a host's context, and draws nothing without one.
 */
export const ArithmeticInteractiveQuestion: Renderer = {
  type: "arithmetic-interactive",
  answeredBy: "itself",
  render: {
    question(_container, question, context) {
      log("arithmetic-interactive: question");
      if (!context?.stemContainer || !context.responseContainer) return;
      draw(html``, context.responseContainer);
      // Emptied first, or the last exercise's element would stay, and what it holds with it.
      draw(html``, context.stemContainer);
      draw(html`<div id="arithmetic-interactive"></div>`, context.stemContainer);
      const widget = arithmeticWidget();
      widget.createContainers();
      widget.processResponse(question);
    },
    feedback: () => null,
  },
  getUserInput: () => [],
  choose: () => false,
  release() {},
};
