import { getAppPlatform } from "../app-platform";

/** The date that was picked last, as YYYY-MM-DD, and what the field shows of it once it is left. */
let picked = { date: "", text: "" };

/** As YYYY-MM-DD where it was picked, else as it was typed. */
export function readBirthday(input: HTMLInputElement): string {
  return input.value && input.value === picked.text ? picked.date : input.value.trim();
}

/**
 * Turns the field into a date field, which has the picker, while it has the focus. Otherwise it is a text field, since
 * only that can show a placeholder.
 */
export function bindBirthdayPicker(input: HTMLInputElement): void {
  input.addEventListener("focus", () => {
    const date = readBirthday(input);
    input.type = "date";
    input.value = date;
  });
  // Newer web views don't open the picker by themselves.
  input.addEventListener("click", () => (input as HTMLInputElement & { showPicker?(): void }).showPicker?.());
  input.addEventListener("blur", () => {
    // An iPhone's picker writes its date after the field was left.
    const delay = getAppPlatform() === "ios" ? 100 : 0;
    setTimeout(() => {
      if (document.activeElement !== input && input.type === "date") showAsText(input);
    }, delay);
  });
}

function showAsText(input: HTMLInputElement): void {
  const date = input.value;
  const text = date && new Date(`${date}T00:00`).toLocaleDateString(undefined, { dateStyle: "long" });
  picked = { date, text };
  input.type = "text";
  input.value = text;
}
