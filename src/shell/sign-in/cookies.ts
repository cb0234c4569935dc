import { phone } from "../../platform/phone";
import { writeCookie } from "../../platform/storage";

/** Sets a cookie for the web view and for the phone's requests to the sign-in service. */
export function createCookie(name: string, value: string, days?: number): void {
  // Otherwise the rest of the text would count as attributes of the cookie, or as another cookie.
  if (!/^[^=;\s\p{Cc}]+$/u.test(name) || /[;\p{Cc}]/u.test(value)) {
    console.log("A cookie can't have this name or value.");
    return;
  }
  writeCookie(name, value, { days: days || undefined });
  phone.cookies?.set(
    { url: AUTH_SERVER_URL, name, value, days },
    () => console.log(`Cookie ${name} is set.`),
    (error) => console.log(`Cookie ${name} is not set:`, error),
  );
}
