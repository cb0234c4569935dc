import { sendRequest } from "../platform/http";
import { fetchReply, type ReplySettings, RequestFailure, TROUBLE } from "../runtime/requests/fetch-reply";

/** The providers with whose accounts members can sign in, by the service's names for them. */
export const PROVIDERS = { google: "Google", facebook: "Facebook", twitter: "Twitter", azure: "Microsoft" };
export type Provider = keyof typeof PROVIDERS;

/** A member as the sign-in service knows them. */
export interface AccountInfo {
  id?: string | number;
  login?: string;
  /** The username that the service made up. A member whose login it is has chosen none. */
  defaultLogin?: string;
  email?: string;
  firstName?: string;
  lastName?: string;
  imageURL?: string;
  isUnderage?: boolean;
  /** Has a field for each way in which the member can sign in; "zembra" is the password. */
  authTypes?: Partial<Record<Provider | "zembra", unknown>>;
  roles?: { name: string }[];
}

export interface TimeZones {
  /** Name and distance from Greenwich, as "-08:00". */
  timezones?: [name: string, offset: string][];
}

/**
 * Asks for something of the member's account. The service sends some refusals as if they were successes, and only
 * their `message` tells.
 */
export async function askAccount<Payload extends object>(
  path: string,
  settings?: ReplySettings,
): Promise<Payload> {
  const payload = await fetchReply<(Payload & { message?: unknown }) | undefined>(path, settings);
  if (payload && !payload.message) return payload;
  const message = typeof payload?.message === "string" ? payload.message : TROUBLE;
  throw new RequestFailure(message, "refused", 0, payload);
}

const change = (path: string, data: Record<string, unknown>) =>
  askAccount<object>(path, { type: "POST", data });

export const getMyInfo = () => askAccount<AccountInfo>("/auth/get/info/my");

export const getTimeZones = () => askAccount<TimeZones>("/auth/get/info/timezones");

export const getUserTimeZone = () =>
  askAccount<{ timezone?: string }>("/auth/get/member/timezone?format=json");

export const setUserTimeZone = (timezone: string) => change("/auth/set/member/timezone", { timezone });

/** Needs the password, or makes it the member's first one. */
export const updateUserInfo = (info: { password: string; login?: string; email?: string }) =>
  change("/auth/update/my/login", info);

export const disconnectSocial = (provider: Provider) =>
  change("/auth/remove/my/social_account", { auth_type: provider });

export const saveProfile = (id: string | number, name: { givenName: string; lastName: string }) =>
  change(`/auth/update/member/${encodeURIComponent(id)}`, { ...name, invalidate_client: true });

export const passwordChange = (id: string | number, { old, password }: { old: string; password: string }) =>
  change(`/auth/update/member/password/${encodeURIComponent(id)}`, { "old password": old, password });

/** Whether nobody else has it. Without an answer it counts as free: the service looks again when it is saved. */
export function isFree(field: "login" | "email", value: string): Promise<boolean> {
  const path = field === "login" ? "/auth/ajax/validate/member/login" : "/auth/validate/member/email";
  return new Promise((resolve) =>
    sendRequest({
      type: "POST",
      url: AUTH_SERVER_URL + path,
      dataType: "json",
      data: { [field]: value },
      withCredentials: true,
      hasFallback: true,
      success: (answer) => resolve(answer !== false),
      error: () => resolve(true),
    }),
  );
}
