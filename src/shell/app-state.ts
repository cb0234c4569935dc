import { localStore } from "../platform/storage";

/** What one screen tells the next, and what the app remembers between starts: one object in local storage. */
const entryName = "davidive_dar_config";

/** A member as the assessment service or the sign-in service describes them. */
export interface StateMember {
  firstName?: string;
  lastName?: string;
  imageURL?: string;
  uID?: string | number;
  id?: string | number;
}

/** The stored fields; null when the entry holds something else, which is then left as it is. */
function readState(): Record<string, unknown> | null {
  try {
    const state = JSON.parse(localStore.get(entryName) ?? "null") ?? {};
    return typeof state === "object" && !Array.isArray(state) ? state : null;
  } catch {
    return null;
  }
}

export const appLocalStorage = {
  /** False for a missing field and for every false-like value: callers ask whether there is something. */
  getItem(key: string): any {
    if (!localStore.available) return false;
    return readState()?.[key] || false;
  },

  /** False when the value could not be kept. */
  setItem(key: string, value: unknown): boolean {
    const state = localStore.available && readState();
    if (!state) return false;
    try {
      localStore.set(entryName, JSON.stringify({ ...state, [key]: value }));
      return true;
    } catch {
      return false;
    }
  },
};

export function setUserInfo(member: StateMember): void {
  const uID = member.uID || member.id || "";
  const currentUserID = uID || 2;
  globalThis.ads_userid = currentUserID;

  const state = appLocalStorage;
  state.setItem("userName", [member.firstName, member.lastName].filter(Boolean).join(" "));
  state.setItem("userImage", member.imageURL || "");
  state.setItem("uID", uID);
  state.setItem("currentUserID", currentUserID);
}

/** Forgets the member and where they were; `currentUserID` stays for analytics. */
export function clearUserInfo(): void {
  const fields = [
    "userName",
    "userImage",
    "uID",
    "subject",
    "branch",
    "practiceHandle",
    "assignmentHandle",
    "currentAssignmentId",
  ];
  for (const field of fields) appLocalStorage.setItem(field, "");
}

/** Each value is false when nobody is signed in. */
export function getUserInfo(): {
  userName: string | false;
  userImage: string | false;
  uID: string | number | false;
} {
  const { getItem } = appLocalStorage;
  return { userName: getItem("userName"), userImage: getItem("userImage"), uID: getItem("uID") };
}

/** Whether the home page shows the summer challenge's dashboard. */
export function isSCPage(): boolean {
  return appLocalStorage.getItem("practice-app-view") === "dashboard";
}
