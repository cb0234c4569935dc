import { type Context, Hono } from "hono";
import { html } from "hono/html";
import type { ServiceContext } from "../context.ts";
import { signIn } from "../members/session.ts";
import { ownAddress } from "../site/own-address.ts";
import { page } from "../site/page.ts";

/** The web site's own page to sign in on, which leads back to where its visitors came from. */
export const signInPage = new Hono<ServiceContext>()
  .get("/signin", (context) => context.html(form()))
  .post("/signin", (context) => {
    const { login, token } = context.var.form;
    const member = context.var.service.members.withPassword(login, token);
    if (!member) return context.html(form("Incorrect login or password."));
    signIn(context, member);
    return context.redirect(returnTo(context), 303);
  });

const returnTo = (context: Context) => ownAddress(context, context.req.query("returnTo")) ?? "/";

/** The form has no `action`, so that it goes to the page's own address, with the return address in it. */
const form = (problem = "") =>
  page({
    title: "Sign in",
    body: html`<form method="post">
      <p role="alert">${problem}</p>
      <p><label>Username or Email <input name="login" autocomplete="username" /></label></p>
      <p><label>Password <input name="token" type="password" autocomplete="current-password" /></label></p>
      <button class="button">Sign in</button>
    </form>`,
  });
