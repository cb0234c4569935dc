import { randomBytes } from "node:crypto";
import type { Context } from "hono";
import { deleteCookie, getCookie, setCookie } from "hono/cookie";
import { type Member, sampleMembers } from "./samples/members.ts";
import type { ServiceContext } from "./service.ts";

export const sessionCookie = "zembra_session";

/** The members of one running service and who of them is signed in. */
export class Members {
  readonly #members: Member[] = structuredClone(sampleMembers);
  readonly #sessions = new Map<string, Member>();

  /** By login or e-mail address, in any case. */
  find(name: string): Member | undefined {
    const sought = name.trim().toLowerCase();
    return this.#members.find(({ login, email }) => [login, email.toLowerCase()].includes(sought));
  }

  add(details: Omit<Member, "id" | "login">): Member {
    const wanted = details.email.split("@")[0]!.toLowerCase();
    let login = wanted;
    for (let number = 2; this.find(login); number++) login = `${wanted}${number}`;
    const member = { ...details, login, id: Math.max(...this.#members.map(({ id }) => id)) + 1 };
    this.#members.push(member);
    return member;
  }

  openSession(member: Member): string {
    const session = randomBytes(16).toString("hex");
    this.#sessions.set(session, member);
    return session;
  }

  closeSession(session: string): void {
    this.#sessions.delete(session);
  }

  ofSession(session: string | undefined): Member | undefined {
    return session === undefined ? undefined : this.#sessions.get(session);
  }
}

export function signedIn(context: Context<ServiceContext>): Member | undefined {
  return context.var.service.members.ofSession(getCookie(context, sessionCookie));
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
  deleteCookie(context, sessionCookie, { path: "/" });
}

/** What every service tells about a member. */
export function memberRecord({ id, login, email, firstName, lastName }: Member) {
  return { id, uID: id, login, email, firstName, lastName, name: `${firstName} ${lastName}`, imageURL: "" };
}
