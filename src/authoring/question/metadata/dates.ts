import { twoDigits } from "../../../platform/dates";

/** "3/7/2024 09:05 PM", on this device's clock. */
export function momentText(time: Date): string {
  const clock = `${twoDigits(time.getHours() % 12 || 12)}:${twoDigits(time.getMinutes())}`;
  return `${dayText(time)} ${clock} ${time.getHours() < 12 ? "AM" : "PM"}`;
}

/** "3/7/2024" */
export const dayText = (time: Date): string =>
  `${time.getMonth() + 1}/${time.getDate()}/${time.getFullYear()}`;
