import { html, live } from "../platform/markup";
import "./switch.css";

interface Switch {
  id: string;
  label: unknown;
  isOn: boolean;
  /** It can't be changed now, and keeps its state. */
  isDisabled?: boolean;
  turn(isOn: boolean): void;
}

/** Something that is on or off, and changes at once: the whole line can be touched. */
export const switchLine = ({ id, label, isOn, isDisabled = false, turn }: Switch) =>
  html`<label class="switch-line" for=${id}>
    <span>${label}</span>
    <input
      type="checkbox"
      role="switch"
      id=${id}
      .checked=${live(isOn)}
      ?disabled=${isDisabled}
      @change=${({ target }: Event) => turn((target as HTMLInputElement).checked)}
    />
  </label>`;
