import { updateAppNotificationInfo } from "../../../content/notifications";
import { save } from "../../saving";
import { region } from "../../store";

const { change } = region("notices");
const coach = region("coach");

export const openNotices = () => change({ isOpen: true });

export function closeNotices(): void {
  change({ isOpen: false });
  coach.change({ news: "" });
}

export async function turnNotices(areOn: boolean): Promise<void> {
  change({ areOn, isFailed: false });
  const news = await save(() => updateAppNotificationInfo(areOn), "");
  change({ isFailed: news !== "saved" });
}
