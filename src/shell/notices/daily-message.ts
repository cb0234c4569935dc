import { localDate } from "../../platform/dates";
import { sendRequest } from "../../platform/http";
import type { Envelope } from "../../runtime/requests/envelope";
import { appLocalStorage } from "../app-state";
import { showModalPopup } from "./pop-ups";
import { clearBadge } from "./push";

interface DailyMessage {
  type?: string;
  title?: string;
  message?: string;
  action?: string;
  actionLabel?: string;
  dismissLabel?: string;
}

/** Shows the summer challenge's message of the day, once a day. */
export function checkForPullMessage(): void {
  if (!assessment_configs.isSummerChallengeOn) return;
  const state = appLocalStorage;
  const today = localDate(new Date());
  if (state.getItem("lastPushCheck") === today) return;

  sendRequest({
    url: `${API_SERVER_URL}/assessment/api/sc/get/message/daily`,
    dataType: "json",
    success(reply?: Envelope<{ message?: DailyMessage }>) {
      const walkthrough = document.querySelector(".walkthrough-bg.activate");
      if (reply?.responseHeader?.status !== 0 || walkthrough) {
        console.log("Error fetching pull notification", reply);
        return;
      }
      state.setItem("lastPushCheck", today);
      show(reply.response?.message ?? {});
      clearBadge();
    },
  });
}

function show({ type, title, message, action, actionLabel, dismissLabel }: DailyMessage): void {
  if (!title || !message || !actionLabel || !dismissLabel) return;
  showModalPopup(title, message, action, actionLabel, dismissLabel, type);
}
