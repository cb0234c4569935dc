import { selectField } from "../../../components/select";
import { html } from "../../../platform/markup";
import { saveLine } from "../../save-view";
import { saveZone, selectZone } from "./actions";
import { labelOf, type TimeZone } from "./state";

export const timeZone = ({ zones, selected, maySave, news }: TimeZone) =>
  html`<section class="card" aria-labelledby="zone-title">
    <h2 id="zone-title">Time Zone</h2>
    <p class="soft">To receive digest emails at the right time, set your time zone.</p>
    <form @submit=${saveZone}>
      ${selectField({
        id: "timeZone",
        label: "Time Zone",
        options: zones.map((zone) => [zone[0], labelOf(zone)] as const),
        chosen: selected,
        choose: selectZone,
      })}
      ${saveLine("timeZoneSubmit", { mayPress: maySave, news })}
    </form>
  </section>`;
