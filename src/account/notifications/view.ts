import { switchLine } from "../../components/switch";
import { html } from "../../platform/markup";
import { troubleLine } from "../save-view";
import type { AccountState } from "../state";
import { coachSettings } from "./coach/view";
import { letterSettings } from "./letters/view";
import { closeNotices, openNotices, turnNotices } from "./notices/actions";
import { opener } from "./opener";

export const notifications = ({ letters, notices, coach }: AccountState) =>
  html`<section class="card" aria-labelledby="notifications-title">
    <h2 id="notifications-title">Notifications</h2>
    <ul class="lines">
      <li class="line">
        <span class="grow"><b>On Zembra</b><span>Instant notifications on all activity</span></span>
      </li>
      <li>${letterSettings(letters)}</li>
      <li>
        ${opener({
          id: "edit-app-notifications",
          title: "Zembra App",
          summary: "Push notifications",
          isOpen: notices.isOpen,
          open: openNotices,
          close: closeNotices,
          details: () => [
            switchLine({
              id: "inAppNotification",
              label: "Push notifications",
              isOn: notices.areOn,
              turn: turnNotices,
            }),
            troubleLine(notices.news),
            coachSettings(coach),
          ],
        })}
      </li>
    </ul>
  </section>`;
