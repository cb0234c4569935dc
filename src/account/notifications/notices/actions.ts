import { updateAppNotificationInfo } from "../../../content/notifications";
import { NO_SETTING, save } from "../../saving";
import { region } from "../../store";

const { change } = region("notices");
const coach = region("coach");

export const openNotices = () => change({ isOpen: true });

export function closeNotices(): void {
  change({ isOpen: false });
  coach.change({ news: "" });
}

export async function turnNotices(areOn: boolean): Promise<void> {
  change({ areOn, news: "" });
  change({ news: await save(() => updateAppNotificationInfo(areOn), NO_SETTING) });
}
