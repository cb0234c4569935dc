import { html } from "../../platform/markup";
import "./devices.css";

/** What a preview shows the player on, by the class that gives its frame the size. */
export const DEVICES = {
  desktop: "Desktop",
  "ipad-portrait": "iPad (portrait)",
  "ipad-landscape": "iPad (landscape)",
  "iphone-portrait": "iPhone (portrait)",
  "iphone-landscape": "iPhone (landscape)",
};

export type Device = keyof typeof DEVICES;

interface DeviceMenu {
  id: string;
  isOpen: boolean;
  /** The one that is shown now. */
  chosen?: Device;
  choose(device: Device): void;
}

export const deviceMenu = ({ id, isOpen, chosen, choose }: DeviceMenu) =>
  html`<ul id=${id} class="device-menu ${isOpen ? "open" : ""}" ?hidden=${!isOpen}>
    ${(Object.keys(DEVICES) as Device[]).map(
      (device) => html`<li>
        <button type="button" aria-pressed="${device === chosen}" @click=${() => choose(device)}>${DEVICES[device]}</button>
      </li>`,
    )}
  </ul>`;
