/** "3/7/2024 09:05 PM", on this device's clock. */
export function momentText(time: Date): string {
  const two = (number: number) => String(number).padStart(2, "0");
  const clock = `${two(time.getHours() % 12 || 12)}:${two(time.getMinutes())}`;
  return `${dayText(time)} ${clock} ${time.getHours() < 12 ? "AM" : "PM"}`;
}

/** "3/7/2024" */
export const dayText = (time: Date): string =>
  `${time.getMonth() + 1}/${time.getDate()}/${time.getFullYear()}`;
