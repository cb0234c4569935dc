import { html } from "../../../platform/markup";
import { saveLine } from "../../save-view";
import { saveZone, selectZone } from "./actions";
import { labelOf, type TimeZone } from "./state";

export const timeZone = ({ zones, selected, maySave, news }: TimeZone) =>
  html`<section class="card" aria-labelledby="zone-title">
    <h2 id="zone-title">Time Zone</h2>
    <p class="soft">To receive digest emails at the right time, set your time zone.</p>
    <form @submit=${saveZone}>
      <div class="field">
        <label for="timeZone">Time Zone</label>
        <select id="timeZone" @change=${({ target }: Event) => selectZone((target as HTMLSelectElement).value)}>
          ${zones.map((zone) => html`<option value=${zone[0]} .selected=${zone[0] === selected}>${labelOf(zone)}</option>`)}
        </select>
      </div>
      ${saveLine("timeZoneSubmit", { mayPress: maySave, news })}
    </form>
  </section>`;
