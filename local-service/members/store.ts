import { randomBytes } from "node:crypto";
import type { Provider } from "../../src/content/account.ts";
import { type Member, sampleMembers } from "../samples/members.ts";

/** The members of one running service and who of them is signed in. */
export class Members {
  readonly #members: Member[] = structuredClone(sampleMembers);
  readonly #sessions = new Map<string, Member>();

  /** By login or e-mail address, in any case. */
  find(name: string): Member | undefined {
    const sought = name.trim().toLowerCase();
    return this.#members.find(({ login, email }) => [login, email.toLowerCase()].includes(sought));
  }

  withId(id: string | number): Member | undefined {
    return this.#members.find((member) => String(member.id) === String(id));
  }

  /** Who signs in with this name and this password. */
  withPassword(name = "", password: string | undefined): Member | undefined {
    const member = this.find(name);
    return member?.password && member.password === password ? member : undefined;
  }

  /** Who signs in with an account of that provider: the first sample learner, if nobody has connected one. */
  withProvider(provider: Provider): Member {
    return this.#members.find(({ providers }) => providers?.includes(provider)) ?? this.#members[0]!;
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
