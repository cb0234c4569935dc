import { PATIENCE, sendRequest } from "../../platform/http";
import { setUserInfo } from "../app-state";
import { type AuthReply, logout } from "../sign-in/session";

/** Hands what was typed to the sign-in service. */
export function sendPassword(
  fields: Record<string, FormDataEntryValue>,
  answer: (reply: AuthReply | null) => void,
): void {
  const isApp = assessment_configs.isApp();
  const send = () =>
    sendRequest({
      type: "POST",
      url: `${AUTH_SERVER_URL || location.origin}/auth/login/member`,
      dataType: "json",
      data: { ...fields, ...(isApp && { remember: "true" }) },
      withCredentials: true,
      timeout: PATIENCE,
      success: answer,
      error: () => answer(null),
    });
  // The phone may still hold data of the last member.
  if (isApp) logout(send);
  else send();
}

export function keepMember(member: NonNullable<AuthReply["response"]>): void {
  if (assessment_configs.isApp()) setUserInfo(member);
}
