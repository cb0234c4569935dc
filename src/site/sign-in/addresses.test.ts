/*
 * Checks where a visitor lands after signing in or signing up. The tests move the test page to a
 * path without loading it, then read the addresses built from that path, the page's markup and a
 * cookie. The markup is emptied before each test and the address put back after it, since one
 * test's leftovers would change the next one's target.
 */
import { afterEach, beforeEach, expect, test } from "vitest";
import { writeCookie } from "../../platform/storage";
import { completionAddress, signUpAddress } from "./addresses";

const testPage = location.href;
const { origin } = location;

beforeEach(() => document.body.replaceChildren());
afterEach(() => history.replaceState(null, "", testPage));

const visit = (path: string) => history.replaceState(null, "", path);
/**
 * The last decoding leaves a lone "%" in "50%", on which a further decodeURIComponent throws; the
 * text reached so far must then be kept.
 */
const thrice = encodeURIComponent(encodeURIComponent(encodeURIComponent("/my/tests/?a=50%")));

test.each([
  ["the page itself", "/p?x=1", "", "/p?x=1"],
  ["what the page's address asks for", `/p?returnTo=${thrice}`, "/other", "/my/tests/?a=50%"],
  ["what the caller asks for", "/p", "/other", "/other"],
  ["no foreign page", "/p?returnTo=https%253A//other.example/", "", "/p?returnTo=https%253A//other.example/"],
  ["no script", "/p", "java\tscript:alert(1)", "/p"],
])("after a sign-in comes %s", (_, page, asked, target) => {
  visit(page);
  const expected = encodeURIComponent(origin + target);
  const [, found] = completionAddress("google", false, asked).split("/signin-complete/google/?redirect=");
  expect(found).toBe(expected);
});

test("the page's own link says where a sign-in leads, and a page where a sign-up does", () => {
  document.body.innerHTML = `<a class="js-sign-in" data-return="/my/books/">Sign In</a>`;
  expect(completionAddress("zembra", true, "/other")).toMatch(
    /\/auth\/signup\/complete\?returnTo=%2Fmy%2Fbooks%2F$/,
  );
  writeCookie("vbdweb_role", "teacher");
  visit("/summer/coach");
  expect(signUpAddress("")).toMatch(/\/auth\/signup\/teacher\?requestor=http.*&returnTo=\/my\/dashboard\/$/);
  // An age of 0 drops the cookie, so the role falls back to "student" below.
  writeCookie("vbdweb_role", "", { maxAge: 0 });
  visit("/p");
  expect(signUpAddress("/other")).toContain(
    `/auth/signup/student?requestor=${encodeURIComponent(`${origin}/p`)}`,
  );
});
