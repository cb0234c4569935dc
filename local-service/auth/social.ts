import { type Context, Hono } from "hono";
import { html } from "hono/html";
import type { Provider } from "../../src/content/account.ts";
import type { ServiceContext } from "../context.ts";
import { encipher } from "../encipher.ts";
import { memberRecord, sessionCookie, signedIn, signIn } from "../members/session.ts";
import { errors, failure, success } from "../replies.ts";
import type { Member } from "../samples/members.ts";
import { sampleKeys } from "../settings.ts";
import { ownAddress } from "../site/own-address.ts";
import { page } from "../site/page.ts";

/** A Facebook access token of an account that has no e-mail address. */
const tokenWithoutEmail = "no-email";

/**
 * Google, Facebook, Twitter and Microsoft, none of which is here: whoever asks through them comes back at
 * once as a sample learner. Whoever is signed in stays so, and can sign in with that account from now on.
 */
export const social = new Hono<ServiceContext>()
  .get("/login/member/:provider{google|facebook|twitter|azure}", (context) => {
    // The app only asks whether the service is there. The provider's token comes with its next request.
    if (context.req.query("appLogin")) return context.text("ready");
    const provider = context.req.param("provider") as Provider;
    const member = signedIn(context);
    if (member) connect(member, provider);
    else signInSample(context, provider);
    if (context.req.query("popup") === "false") {
      const { returnTo = "" } = context.req.query();
      const isEscapedTwice = !/[:?]/.test(returnTo);
      const target = ownAddress(context, isEscapedTwice ? decodeURIComponent(returnTo) : returnTo);
      // The site ends the sign-in, as after one in a pop-up.
      return context.redirect(
        `/account/signin-complete/${provider}?redirect=${encodeURIComponent(target ?? "/")}`,
      );
    }
    return context.html(
      page({
        title: "You are signed in",
        body: html`<p>You can close this window.</p>`,
        scripts: ["sign-in-result.js"],
      }),
    );
  })
  .get("/verify/member/google", (context) => {
    if (!context.req.query("token") && !context.req.query("code")) return refuse(context);
    return success(context, signInSample(context, "google"));
  })
  .get("/verify/member/facebook", (context) => {
    const token = context.req.query("token");
    if (!token) return refuse(context);
    if (token !== tokenWithoutEmail) return success(context, signInSample(context, "facebook"));
    return context.html(html`<form method="post" action="/auth/get/member/facebook/email">
      <input type="email" name="email" />
    </form>`);
  })
  .post("/get/member/facebook/email", (context) => {
    const { email = "" } = context.var.form;
    if (!context.var.service.members.find(email)) return context.html(html`<p>Email Sent</p>`);
    // The app shows the text of the first list item, up to the end of its line.
    return context.html(html`<ul>
      <li>Facebook sign-in is not possible with ${email}: it is already used by another account.
      </li>
    </ul>`);
  })
  .get("/verify/member/app/:provider/:appCode{[a-z]+}", (context) => {
    const member = signedIn(context);
    const token = context.req.query("token") ?? "";
    if (!member || !/^[0-9a-f]{64}$/.test(token)) {
      return context.html(
        page({
          title: "This sign-in can't go on",
          body: html`<p>Go back to the app and start it again.</p>`,
        }),
        400,
      );
    }
    // A session of its own, so that signing out of the browser leaves the app signed in.
    const cookies = { [sessionCookie]: context.var.service.members.openSession(member) };
    const session = encodeURIComponent(token + JSON.stringify(cookies));
    const payload = encipher(session, sampleKeys.AUTH_AES_SECRET_KEY);
    return context.html(
      page({
        title: "You are signed in",
        body: html`<p>
          <a id="app-link" class="button" href="${context.req.param("appCode")}://login?data=${payload}">
            Back to the app
          </a>
        </p>`,
        scripts: ["app-link.js"],
      }),
    );
  });

function connect(member: Member, provider: Provider): void {
  member.providers = [...new Set([...(member.providers ?? []), provider])];
}

function signInSample(context: Context<ServiceContext>, provider: Provider) {
  const member = context.var.service.members.withProvider(provider);
  return { sessionID: signIn(context, member, true), ...memberRecord(member) };
}

function refuse(context: Context<ServiceContext>): Response {
  return failure(context, errors.refused, "The provider's token is missing.");
}
