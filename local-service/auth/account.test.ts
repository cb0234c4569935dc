/*
 * Checks through requests that members can change their own password, username and ways to sign
 * in, and that wrong or foreign changes are refused. Each sign-in check uses a new visitor, so no
 * earlier session can answer for it.
 */
import { expect, test } from "vitest";
import { useLocalService } from "../../tests/setup/visitor.ts";

const local = useLocalService();

test("what a member changes of their sign-in holds, and nobody else's is touched", async () => {
  const ada = local.visitor();
  await ada.signIn("ada");
  const { id, authTypes } = await ada.ask("/auth/get/info/my");
  expect(authTypes).toEqual({ zembra: true });
  const change = { "old password": "fractions", password: "decimals" };
  const refused = 11001;
  // The old password is right here, so it is the id of another member that gets this refused.
  expect(await ada.ask("/auth/update/member/password/1002", change)).toBe(refused);
  expect(await ada.ask(`/auth/update/member/password/${id}`, { ...change, "old password": "?" })).toBe(
    refused,
  );
  expect(await ada.ask(`/auth/update/member/password/${id}`, change)).toEqual({});
  const signIn = (login: string, token: string) =>
    local.visitor().ask("/auth/login/member", { login, token });
  expect(await signIn("ada", "fractions")).toBe(refused);
  expect(await signIn("ada", "decimals")).toMatchObject({ id });

  // Signed in with a provider's account, without a username or a password of her own.
  const fern = local.visitor();
  await fern.ask("/auth/login/member/twitter").catch(() => {}); // answers with a page
  const account = await fern.ask("/auth/get/info/my");
  expect(account).toMatchObject({ authTypes: { twitter: true }, defaultLogin: account.login });
  // Without a password, this account is the only way to sign in, so it can't be removed.
  expect(await fern.ask("/auth/remove/my/social_account", { auth_type: "twitter" })).toBe(refused);
  expect(await fern.ask("/auth/update/my/login", { password: "seedlings", login: "ada" })).toBe(refused);
  // The first password needs no old one, and the username may change because it is still the
  // default one.
  expect(await fern.ask("/auth/update/my/login", { password: "seedlings", login: "fern" })).toEqual({});
  expect(await signIn("fern", "seedlings")).toMatchObject({ login: "fern" });
});
