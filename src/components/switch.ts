import { html, live } from "../platform/markup";
import "./switch.css";

interface Switch {
  id: string;
  label: unknown;
  isOn: boolean;
  turn(isOn: boolean): void;
}

/** Something that is on or off, and changes at once: the whole line can be touched. */
export const switchLine = ({ id, label, isOn, turn }: Switch) =>
  html`<label class="switch-line" for=${id}>
    <span>${label}</span>
    <input
      type="checkbox"
      role="switch"
      id=${id}
      .checked=${live(isOn)}
      @change=${({ target }: Event) => turn((target as HTMLInputElement).checked)}
    />
  </label>`;
