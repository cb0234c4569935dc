import { sendRequest } from "../../platform/http";
import { davidiveDarHelper } from "../helper";
import { clearBadge, localDate } from "./push";

interface DailyMessage {
  type?: string;
  title?: string;
  message?: string;
  action?: string;
  actionLabel?: string;
  dismissLabel?: string;
}

/** Shows the summer challenge's message of the day, once a day. */
function checkForPullMessage(): void {
  if (!assessment_configs.isSummerChallengeOn) return;
  const state = davidiveDarHelper.appLocalStorage;
  const today = localDate(new Date());
  if (state.getItem("lastPushCheck") === today) return;

  sendRequest({
    url: `${API_SERVER_URL}/assessment/api/sc/get/message/daily`,
    dataType: "json",
    success(reply) {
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
  davidiveDarHelper.showModalPopup(title, message, action, actionLabel, dismissLabel, type);
}

const members = { checkForPullMessage };
Object.assign(davidiveDarHelper, members);

type Members = typeof members;
declare module "../../runtime/ae" {
  interface DavidiveDarHelper extends Members {}
}
