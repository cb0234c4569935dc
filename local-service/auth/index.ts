/*
 * Joins the sign-in routes into one app and adds those for reading the present member and signing
 * out. The parts are all mounted at the root, so they share one set of paths and none may repeat
 * another's.
 */
import { Hono } from "hono";
import type { ServiceContext } from "../context.ts";
import { signedIn, signOut } from "../members/session.ts";
import { errors, refuse, success } from "../replies.ts";
import { ownAddress } from "../site/own-address.ts";
import { account, accountRecord } from "./account.ts";
import { password } from "./password.ts";
import { signInPage } from "./sign-in-page.ts";
import { signUp } from "./sign-up.ts";
import { social } from "./social.ts";

/** The sign-in service, under /auth. */
export const auth = new Hono<ServiceContext>()
  .get("/get/info/my", (context) => {
    const member = signedIn(context);
    if (!member) return refuse(context, errors.notSignedIn);
    // Some callers read the reply itself as the member, others its field `member`.
    const record = accountRecord(member);
    return success(context, { ...record, member: record });
  })
  .get("/signout", (context) => {
    signOut(context);
    return success(context);
  })
  .get("/logout/member", (context) => {
    signOut(context);
    // Unlike /signout, this one is visited as a page, so it leads on to the address asked for, or
    // to the start page when ownAddress gives none.
    return context.redirect(ownAddress(context, context.req.query("returnTo")) ?? "/");
  })
  .route("/", account)
  .route("/", password)
  .route("/", signInPage)
  .route("/", signUp)
  .route("/", social);
