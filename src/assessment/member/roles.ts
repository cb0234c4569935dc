import { readCookie } from "../../platform/storage";
import type { Member } from ".";

const has = (role: string) => (member: Pick<Member, "roles"> | null | undefined) =>
  member?.roles?.includes(role) ?? false;

export const isStudent = has("student");
export const isTeacher = has("teacher");
/** A coach of the summer challenge. */
export const isMentor = has("mentor");

/** The role that the web site knows its visitor by, also before anyone signs in. */
export const siteRole = (): string => readCookie("vbdweb_role");

/** Whether the web site's page says that a teacher looks at it. The app's pages say nothing. */
export function isTeacherOnSite({ vbdweb_roles }: { vbdweb_roles?: string[] } = globalThis): boolean {
  return vbdweb_roles ? vbdweb_roles.includes("teacher") : siteRole() === "teacher";
}

declare global {
  /** Set by pages of the web site. */
  var vbdweb_roles: string[] | undefined;
}
