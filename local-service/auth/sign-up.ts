/*
 * Creates member accounts and validates single fields while a form is being filled in. The
 * validations use the same checks as the sign-up itself, so both agree on what is acceptable.
 * Signing up opens no session; the reply only describes the new member.
 */
import { Hono } from "hono";
import type { ServiceContext } from "../context.ts";
import { memberRecord, signedIn } from "../members/session.ts";
import type { Members } from "../members/store.ts";
import { errors, failure, success } from "../replies.ts";
import type { Member } from "../samples/members.ts";

export const signUp = new Hono<ServiceContext>()
  .post("/create/member", (context) => {
    const { members } = context.var.service;
    const { givenName, surname = "", email = "", token = "", birthday = "", role } = context.var.form;
    const refuse = (message: string) => failure(context, errors.refused, message);
    // The checks stop at the first problem, so a reply names one at a time.
    if (!givenName?.trim()) return refuse("Enter your full name.");
    if (!isFreeAddress(members, email)) return refuse("This email address is already taken.");
    if (token.length < 6) return refuse("Enter at least 6 characters.");
    if (!isBirthday(birthday)) return refuse("Please enter a valid date.");
    const member = members.add({
      firstName: givenName,
      lastName: surname,
      email,
      password: token,
      birthday,
      role: role === "teacher" ? "teacher" : "student",
    });
    return success(context, memberRecord(member));
  })
  // Both validations answer with a bare value, without the envelope.
  .post("/validate/member/email", (context) =>
    context.json(isFreeAddress(context.var.service.members, context.var.form.email ?? "", signedIn(context))),
  )
  .post("/validate/member/birthday", (context) => context.json(isBirthday(context.var.form.birthday ?? "")));

/** To a member, their own address is free. */
export function isFreeAddress(members: Members, email: string, member?: Member): boolean {
  const owner = members.find(email);
  return /^[^\s@]+@[^\s@]+$/.test(email.trim()) && (!owner || owner === member);
}

/** MM/DD/YYYY, a day of the calendar within a lifetime before today. */
function isBirthday(text: string): boolean {
  // The first element, the whole match, is skipped. Text of another form leaves all three
  // undefined, and "00" becomes 0, so the next line turns both away.
  const [, month, day, year] = (/^(\d\d)\/(\d\d)\/(\d{4})$/.exec(text) ?? []).map(Number);
  if (!month || !day || !year) return false;
  // Date rolls impossible days over: 02/30/2024 becomes March 1, whose month no longer matches the
  // one entered.
  const date = new Date(year, month - 1, day);
  return date.getMonth() === month - 1 && date.getDate() === day && year >= 1900 && date <= new Date();
}
