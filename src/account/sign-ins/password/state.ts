import type { News } from "../../news";
import { complaintAboutNewPassword } from "../details/state";

export type PasswordField = "currentpassword" | "newpassword";

/** A change of the password. */
export interface Password {
  currentpassword: string;
  newpassword: string;
  areShown: boolean;
  /** The fields that the member has left, and which may now show what is wrong. */
  left: readonly PasswordField[];
  news: News;
}

export const noPassword: Password = {
  currentpassword: "",
  newpassword: "",
  areShown: false,
  left: [],
  news: "",
};

export function complaintAbout(field: PasswordField, form: Password): string | null {
  const { currentpassword, newpassword } = form;
  const isSame = currentpassword !== "" && currentpassword === newpassword;
  if (field === "currentpassword") {
    if (!currentpassword) return "Please enter your current password.";
    return isSame ? "Please enter different passwords." : null;
  }
  if (!newpassword) return "Please enter a new password.";
  return complaintAboutNewPassword(newpassword) ?? (isSame ? "Please enter different passwords." : null);
}

export const maySave = (form: Password): boolean =>
  !complaintAbout("currentpassword", form) && !complaintAbout("newpassword", form);
