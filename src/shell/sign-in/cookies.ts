import { phone } from "../../platform/phone";
import { writeCookie } from "../../platform/storage";

/**
 * Sets a cookie for the web view and for the phone's requests to the sign-in service. It ends when the phone has done it,
 * or can't: a request that leaves earlier would go without the cookie.
 */
export async function createCookie(name: string, value: string, days?: number): Promise<void> {
  // Otherwise the rest of the text would count as attributes of the cookie, or as another cookie.
  if (!/^[^=;\s\p{Cc}]+$/u.test(name) || /[;\p{Cc}]/u.test(value)) {
    console.log("A cookie can't have this name or value.");
    return;
  }
  writeCookie(name, value, { days: days || undefined });
  const { cookies } = phone;
  if (!cookies) return;
  await new Promise<void>((done, failed) => {
    cookies.set({ url: AUTH_SERVER_URL, name, value, days }, done, failed);
  }).then(
    () => console.log(`Cookie ${name} is set.`),
    (error) => console.log(`Cookie ${name} is not set:`, error),
  );
}
