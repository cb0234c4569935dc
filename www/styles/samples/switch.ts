/*
 * Shows a switch that passes on the state it is asked for; `turn` stores it and redraws.
 */
import { switchLine } from "../../../src/components/switch";
import { html } from "../../../src/platform/markup";

export const title = "Switch";

let isOn = true;

export const sample = (redraw: () => void) =>
  html`<div class="card">
    ${switchLine({
      id: "sampleSwitch",
      label: "Reminder emails",
      isOn,
      turn(wanted) {
        isOn = wanted;
        redraw();
      },
    })}
  </div>`;
