import { randomBytes } from "node:crypto";
import type { Context } from "hono";
import { deleteCookie, getCookie, setCookie } from "hono/cookie";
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
  setCookie(context, guestCookie, guest, { path: "/", sameSite: "Lax", httpOnly: true });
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
  setCookie(context, sessionCookie, session, {
    path: "/",
    sameSite: "Lax",
    ...(remember && { maxAge: 30 * 24 * 60 * 60 }),
  });
  return session;
}

export function signOut(context: Context<ServiceContext>): void {
  context.var.service.members.closeSession(getCookie(context, sessionCookie) ?? "");
  // The next guest of the device may be somebody else.
  for (const name of [sessionCookie, guestCookie]) deleteCookie(context, name, { path: "/" });
}

/** What every service tells about a member. */
export function memberRecord({ id, login, email, firstName, lastName }: Member) {
  return { id, uID: id, login, email, firstName, lastName, name: `${firstName} ${lastName}`, imageURL: "" };
}
