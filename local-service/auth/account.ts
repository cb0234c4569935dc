/*
 * Lets signed-in members read and change their own account: time zone, username, e-mail address,
 * password, connected providers, role and name. Members-only routes pass through onlyMembers,
 * which puts the member into the context, and those with an id in the path then through ownId,
 * which reads it from there, so this order matters. The handlers check everything first and then
 * change the member record in place, so a refusal leaves it as it was.
 */
import { type Context, Hono, type Next } from "hono";
import type { AccountInfo, TimeZones } from "../../src/content/account.ts";
import type { ServiceContext } from "../context.ts";
import { memberRecord, signedIn } from "../members/session.ts";
import { errors, failure, refuse, success } from "../replies.ts";
import type { Member } from "../samples/members.ts";
import { isFreeAddress } from "./sign-up.ts";

type AccountContext = ServiceContext & { Variables: { member: Member } };

/** What members change of their own account. */
export const account = new Hono<AccountContext>()
  .get("/get/info/timezones", (context) => success(context, { timezones: timeZones() } satisfies TimeZones))
  .post("/ajax/validate/member/login", (context) => {
    const { login = "" } = context.var.form;
    // Answers with a bare true or false, without the envelope of the other replies.
    return context.json(isUsername(login) && !context.var.service.members.find(login));
  })
  .get("/get/member/timezone", onlyMembers, (context) =>
    success(context, { timezone: context.var.member.timezone ?? "" }),
  )
  .get("/get/member/:id{\\d+}", onlyMembers, ownId, (context) =>
    success(context, accountRecord(context.var.member)),
  )
  .post("/set/member/timezone", onlyMembers, (context) => {
    const { timezone = "" } = context.var.form;
    if (!timeZones().some(([name]) => name === timezone)) return no(context, "unknown time zone");
    context.var.member.timezone = timezone;
    return success(context);
  })
  .post("/update/my/login", onlyMembers, (context) => {
    const { member, service, form } = context.var;
    // Fields left out of the form keep their present value, so a request can change the address
    // alone.
    const { password, login = member.login, email = member.email } = form;
    if (!password) return no(context, "missing password");
    // Someone who came through a provider may have no password yet; what they send then becomes
    // their first one. For others it must match the present one.
    if (member.password && member.password !== password) return no(context, "Incorrect password");
    if (!isFreeAddress(service.members, email, member)) return no(context, "invalid email");
    // A username that nobody has passes, and so does the member's own.
    if ((service.members.find(login) ?? member) !== member)
      return no(context, "This username is in use already");
    // The username can change only while it is still the default one. After a change the two
    // differ, so a second one is refused.
    const mayRename = member.login === member.defaultLogin && isUsername(login);
    if (login !== member.login && !mayRename) return no(context, "username validation failed");
    // What a learner has done is kept under their username.
    for (const attempt of service.attempts.of(member.login)) attempt.learner = login;
    // Both this and the loop above look things up by the old username, so they must run before the
    // member gets the new one.
    service.season.rename(member.login, login);
    Object.assign(member, { password, login, email });
    return success(context);
  })
  .post("/remove/my/social_account", onlyMembers, (context) => {
    const { member, form } = context.var;
    const providers = member.providers?.filter((provider) => provider !== form.auth_type) ?? [];
    // Removing the last provider of a member without a password would lock them out.
    if (!member.password && providers.length === 0) return no(context, "This is the only way to sign in");
    member.providers = providers;
    return success(context);
  })
  .post("/update/member/password/:id{\\d+}", onlyMembers, ownId, (context) => {
    const { member, form } = context.var;
    if (!form["old password"] || !form.password) return no(context, "missing password");
    if (form["old password"] !== member.password) return no(context, "Incorrect password");
    member.password = form.password;
    return success(context);
  })
  // Role 16 is that of a coach, the only one that members can give themselves.
  .get("/update/member/role/:id{\\d+}/16", onlyMembers, ownId, (context) => {
    context.var.member.isMentor = true;
    return success(context);
  })
  .post("/update/member/:id{\\d+}", onlyMembers, ownId, (context) => {
    const { givenName, lastName = "" } = context.var.form;
    // The first name is required, while a last name that is left out becomes empty.
    if (!givenName) return no(context, "missing name");
    Object.assign(context.var.member, { firstName: givenName, lastName });
    return success(context);
  });

export function accountRecord(member: Member) {
  const { defaultLogin, isUnderage = false, providers = [], password, role } = member;
  // A password counts as one more way to sign in: providers of ["google"] and a password give {
  // google: true, zembra: true }.
  const ways = [...providers, ...(password ? ["zembra"] : [])];
  return {
    ...memberRecord(member),
    defaultLogin,
    isUnderage,
    authTypes: Object.fromEntries(ways.map((way) => [way, true])),
    roles: [{ name: role }],
  } satisfies AccountInfo;
}

async function onlyMembers(context: Context, next: Next) {
  const member = signedIn(context);
  if (!member) return refuse(context, errors.notSignedIn);
  context.set("member", member);
  return next();
}

async function ownId(context: Context<AccountContext>, next: Next) {
  // The id in the path is text and is compared as such with the member's own.
  if (context.req.param("id") !== `${context.var.member.id}`) return no(context, "This is another member");
  return next();
}

const no = (context: Context, message: string) => failure(context, errors.refused, message);

/**
 * From 3 to 127 letters, digits, underscores, dots or hyphens. Without an @, a username can't be
 * mistaken for an e-mail address.
 */
const isUsername = (text: string): boolean => /^[\w.-]{3,127}$/.test(text);

/** All time zones, with an old name that many members still have. */
const timeZones = () =>
  ["US/Pacific", ...Intl.supportedValuesOf("timeZone")].map((name): [string, string] => [
    name,
    offsetOf(name),
  ]);

/**
 * Offsets already worked out, since building a formatter for every zone on each request would be
 * slow.
 */
const offsets = new Map<string, string>();

function offsetOf(timeZone: string): string {
  const known = offsets.get(timeZone);
  if (known) return known;
  const parts = new Intl.DateTimeFormat("en", { timeZone, timeZoneName: "longOffset" }).formatToParts();
  // "GMT+05:30" becomes "+05:30". A zone without an offset reads just "GMT", which leaves nothing,
  // so it gets "+00:00".
  const offset = parts.find(({ type }) => type === "timeZoneName")!.value.slice("GMT".length) || "+00:00";
  offsets.set(timeZone, offset);
  return offset;
}
