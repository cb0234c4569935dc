import { randomBytes } from "node:crypto";
import type { Context } from "hono";
import { getCookie, setCookie } from "hono/cookie";
import type { CookieOptions } from "hono/utils/cookie";
import type { ServiceContext } from "../context.ts";
import type { Member } from "../samples/members.ts";

export const sessionCookie = "zembra_session";
const guestCookie = "zembra_guest";

export function signedIn(context: Context<ServiceContext>): Member | undefined {
  return context.var.service.members.ofSession(getCookie(context, sessionCookie));
}

/**
 * Whose attempts the request is about. Guests are known by a cookie, so that they too find their practice again.
 */
export function learnerOf(context: Context<ServiceContext>): string {
  const member = signedIn(context);
  if (member) return member.login;
  const known = guestOf(context);
  if (known) return known;
  const guest = randomBytes(16).toString("hex");
  keepCookie(context, guestCookie, guest, { httpOnly: true });
  return `guest ${guest}`;
}

export function guestOf(context: Context<ServiceContext>): string | undefined {
  const guest = getCookie(context, guestCookie);
  return guest && `guest ${guest}`;
}

export function signIn(context: Context<ServiceContext>, member: Member, remember = false): string {
  const session = context.var.service.members.openSession(member);
  // Not hidden from scripts: the app writes this cookie itself after a sign-in through the browser, and
  // clears it when the member signs out.
  keepCookie(context, sessionCookie, session, remember ? { maxAge: 30 * 24 * 60 * 60 } : {});
  return session;
}

/**
 * The phone app's pages belong to another site, which only cookies meant for that can cross. Without HTTPS, Safari
 * refuses such a cookie and keeps the one before it, which is enough for the web site.
 */
export function keepCookie(context: Context, name: string, value: string, options: CookieOptions): void {
  setCookie(context, name, value, { path: "/", sameSite: "Lax", ...options });
  setCookie(context, name, value, { path: "/", sameSite: "None", secure: true, ...options });
}

export function signOut(context: Context<ServiceContext>): void {
  context.var.service.members.closeSession(getCookie(context, sessionCookie) ?? "");
  // The next guest of the device may be somebody else.
  for (const name of [sessionCookie, guestCookie]) keepCookie(context, name, "", { maxAge: 0 });
}

/** What every service tells about a member. */
export function memberRecord({ id, login, email, firstName, lastName }: Member) {
  return { id, uID: id, login, email, firstName, lastName, name: `${firstName} ${lastName}`, imageURL: "" };
}
