import { PATIENCE, sendRequest } from "../../platform/http";
import { localStore } from "../../platform/storage";
import { log } from "../../runtime/log";
import type { Envelope } from "../../runtime/requests/envelope";
import { ajax, showNetworkError } from "../../runtime/requests/requests";

export interface Member {
  _id?: string;
  /** The member's id in the assessment service; `id` is that of the sign-in service. */
  uID?: string | number;
  id?: string | number;
  login?: string;
  firstName?: string;
  lastName?: string;
  email?: string;
  imageURL?: string;
  role?: string;
  roles?: string[];
  isAdmin?: boolean;
  /** The member's part in this summer's challenge. */
  summerChallenge?: { scStartDate?: string; scEndDate?: string; enroll?: boolean };
}

/** The payload of a reply. Nobody is signed in when it has no `member`, also when it comes through `success`. */
export interface MemberInfo {
  member?: Member;
  /** For a guest who was asked for with the dates of the summer challenge. */
  summerChallenge?: { scEndDate?: string };
  message?: string;
}

export const MY_INFO = "/assessment/api/get/info/my";

/**
 * Asks the service who is signed in, for a page that can't go on before it knows: nothing held is used, and
 * `failed` hears when no answer comes. The member is null when nobody is signed in.
 */
export function askForMember(
  answer: (member: Member | null, reply: Envelope<MemberInfo>) => void,
  failed: () => void,
  query = "",
): void {
  ajax({
    url: API_SERVER_URL + MY_INFO + query,
    timeout: PATIENCE,
    // The caller tells the person what the page can't do.
    hasFallback: true,
    success(reply?: Envelope<MemberInfo>) {
      const isFound = reply?.responseHeader?.status === 0;
      answer((isFound && reply.response?.member) || null, reply ?? {});
    },
    error: failed,
  });
}

/** Whether the web site itself knows who is here. Where it doesn't answer, nobody is. */
export const isKnownToSite = (): Promise<boolean> =>
  new Promise((tell) => {
    sendRequest({
      url: "/ajax/get/info/my",
      dataType: "json",
      cache: false,
      hasFallback: true,
      success: () => tell(true),
      error: () => tell(false),
    });
  });

interface MemberCall {
  success?(info: MemberInfo): void;
  error?(info?: MemberInfo): void;
  /** Asks the service again, even when an answer is held or on its way. */
  fresh?: boolean;
  /** No answer came. A later call's answer still reaches this one, too. */
  lost?(): void;
  /** Nobody waits for the answer, so that a lost request is no news to the person. */
  background?: boolean;
}

/** One request for all callers of the page; its reply answers the later ones too. */
function shareRequest<Call extends MemberCall>(path: (call: Call) => string, idField: "uID" | "id") {
  let running = false;
  let waiting: Call[] = [];
  let held: MemberInfo | null = null;

  return (call: Call): void => {
    if (!call.fresh && !running && held) {
      call.success?.(held);
      return;
    }
    waiting.push(call);
    if (running && !call.fresh) return;

    running = true;
    ajax({
      url: API_SERVER_URL + path(call),
      success(reply) {
        // The reply may come from something else, such as a hotel's network, and hold anything.
        const info: MemberInfo = reply?.response ?? {};
        const outcome = reply?.responseHeader?.status === 0 ? "success" : "error";
        held = reply?.response ?? null;
        running = false;
        if (outcome === "success") rememberMember(info.member?.[idField]);

        const answered = waiting;
        waiting = [];
        for (const caller of answered) caller[outcome]?.(info);
      },
      error(request, textStatus) {
        if (waiting.some(({ background }) => !background)) showNetworkError(request, textStatus);
        for (const caller of waiting) caller.lost?.();
      },
      // Without a reply the callers go on waiting: the next call's request answers them.
      complete() {
        running = false;
      },
    });
  };
}

export function rememberMember(id: string | number | undefined): void {
  if (!localStore.set("currentUserID", String(id || 2))) console.log("Cannot access localStorage.");
}

function infoPath({ data }: { data?: Record<string, string> }): string {
  if (!data) return MY_INFO;
  const fields = Object.entries(data).map(([name, value]) => `${name}=${value}&`);
  return `${MY_INFO}?${fields.join("")}dummy=true`;
}

/** Who is signed in, as the assessment service and the sign-in service know them. */
export const member = {
  init() {
    log("initializing member services...");
  },
  /** `data` holds query fields; they leave only with a call that starts a request. */
  getMyInfo: shareRequest<MemberCall & { data?: Record<string, string> }>(infoPath, "uID"),
  getUserInfo: shareRequest<MemberCall>(() => "/auth/get/info/my", "id"),
  askForMember,
};

/** Who is signed in, as far as the page can know: null for a guest, and where no answer comes. */
export const memberHere = (): Promise<Member | null> =>
  new Promise((resolve) =>
    member.getMyInfo({
      background: true,
      success: (info) => resolve(info.member ?? null),
      error: () => resolve(null),
      lost: () => resolve(null),
    }),
  );
