/*
 * Presses the Google and Facebook buttons against a pretended phone and prepared replies, and
 * checks which addresses are asked and how each attempt ends. A reply is chosen by a part of the
 * address, and `asked` notes the requests in order. The outcome functions and the network check
 * are spied on: `loginSuccess` is stubbed to do nothing, while `loginError` runs its real code.
 * Before each test the page, the phone and the replies are set up anew and the buttons bound.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { answerRequests, replyIn } from "../../../tests/setup/answered-requests";
import { localStore } from "../../platform/storage";
import { appLocalStorage } from "../app-state";
import { checkForNetwork } from "../notices/network";
import { bindFBLoginClickEvent } from "./facebook";
import { bindGPlayClickEvent } from "./google";
import { loginError, loginSuccess } from "./outcome";

const phone = globalThis.phone!;
const verifyGoogle = "/auth/verify/member/google?";
const verifyFacebook = "/auth/verify/member/facebook?";
const emailForm = '<form action="/auth/get/member/facebook/email">';

/** What the service says next, by a part of the address; null for a failure. */
let replies: Record<string, string | null> = {};
const asked: string[] = [];
answerRequests(({ url, data }) => {
  // Data is joined to the address as a query, so a test compares one string, whether the
  // parameters came in the URL or beside it.
  const query = data ? `${url.includes("?") ? "&" : "?"}${data}` : "";
  // Only the page's own origin is cut off. A request to another host keeps its full address, which
  // the test of the in-app browser relies on.
  const address = (url + query).replace(location.origin, "");
  asked.push(address);
  return replyIn(replies, address);
});

vi.mock("./outcome", { spy: true });
vi.mock("../notices/network", { spy: true });
// `clearAllMocks` drops the recorded calls before each test but leaves this stub in place.
vi.mocked(loginSuccess).mockReturnValue();
const openWindow = vi.spyOn(window, "open");
const warn = vi.spyOn(window, "alert").mockReturnValue();

const find = (selector: string) => document.querySelector<HTMLElement>(selector)!;
const press = (selector: string) => find(selector).click();
const waits = () => !find("#signInOverlay").classList.contains("hide");
const popUpText = () => find("#messagePopupModal:not(.hide) .message-body").textContent;

beforeEach(() => {
  vi.clearAllMocks();
  openWindow.mockReturnValue({ closed: false, close() {} } as Window);
  phone.reset();
  localStore.remove("davidive_dar_config");
  // Emptied in place, because the function that answers requests pushes to this same array.
  asked.length = 0;
  replies = { "/auth/login/member/": "ready", [verifyGoogle]: "member", [verifyFacebook]: "member" };
  document.body.innerHTML = `
    <button class="signin-googleplay"></button><button class="signin-facebook"></button>
    <p class="login-status-message signin hide"></p><p class="login-status-message signup hide"></p>
    <p id="message" class="hide"></p><p id="message-signup" class="hide"></p>
    <div id="signInOverlay" class="hide"></div>`;
  bindGPlayClickEvent();
  bindFBLoginClickEvent();
});

test("an Android phone signs in with its own account, and one press starts one sign-in", () => {
  press(".signin-googleplay");
  press(".signin-googleplay");
  // Two requests in all: the second press must add neither another login nor another verification.
  expect(asked).toEqual([
    "/auth/login/member/google?url=&appLogin=True",
    "/auth/verify/member/google?token=google-account",
  ]);
  expect(loginSuccess).toHaveBeenCalledExactlyOnceWith("member", null, "google");
  expect(find(".signin").textContent).toBe("signing in ...");
  expect(find(".signup").textContent).toBe("signing up ...");
});

const device = { platform: "Android", model: "Pixel", version: "14", uuid: "1" };

// Each row takes away one condition for using the phone's own account and leaves the rest as they
// were.
test.each<[string, Parameters<typeof phone.set>[0]]>([
  ["another platform", { device: { ...device, platform: "iOS" } }],
  ["a Chromebook", { device: { ...device, model: "Chromebook 14" } }],
  ["a refused permission", { accountPermission: "denied always" }],
  ["a permission never asked for", { accountPermission: "not requested" }],
  ["no account on the phone", { accounts: [] }],
])("Google sign-in goes through the browser: %s", (_, state) => {
  phone.set(state);
  press(".signin-googleplay");
  expect(waits()).toBe(false);

  const token = appLocalStorage.getItem("google-auth-token");
  expect(token).toMatch(/^[0-9a-f]{64}$/);
  // The addresses are nested: sign-out returns to Google's login, which returns to the
  // verification with the token. Each `get` decodes one layer, so an inner address that wasn't
  // encoded would lose its own parameters here.
  const signOut = new URL(String(openWindow.mock.calls[0]![0]));
  const google = new URL(signOut.searchParams.get("returnTo")!);
  expect([signOut.pathname, google.pathname]).toEqual(["/auth/logout/member", "/auth/login/member/google"]);
  expect(google.searchParams.get("popup")).toBe("false");
  expect(google.searchParams.get("returnTo")).toBe(
    `${location.origin}/auth/verify/member/app/google/zembraapp?token=${token}`,
  );

  // Nothing has come back from the browser, yet the button must work again, and the new attempt
  // gets a token of its own.
  press(".signin-googleplay");
  expect(appLocalStorage.getItem("google-auth-token")).not.toBe(token);
});

test("a browser that doesn't open is told", () => {
  openWindow.mockReturnValue(null);
  for (const hasBrowserTab of [true, false]) {
    phone.set({ accounts: [], hasBrowserTab });
    press(".signin-googleplay");
    expect(find("#message:not(.hide)").textContent).toContain("There was an error signing you in.");
  }
});

test("the in-app browser ends the sign-in on the service's own page, and on no other", () => {
  phone.set({ accounts: [], hasBrowserTab: false });
  press(".signin-googleplay");
  const verify = "https://www.zembra.example/auth/verify/member/google?code=4";
  // Here the service's host stands only in the query, and on the next line it is merely the
  // beginning of another host's name. A plain search for the text would take both for the service.
  phone.browse("loadstart", `https://other.example/?zembra.example/auth/verify/member/google?code=4`);
  phone.browse("loadstart", verify.replace("zembra.example", "zembra.example.other.example"));
  expect(asked).toEqual([]);
  phone.browse("loadstart", verify);
  expect(asked).toEqual([verify]);
  // The second argument is set here, whereas a sign-in with the phone's own account passes null.
  expect(loginSuccess).toHaveBeenCalledExactlyOnceWith("member", expect.anything(), "google");

  // An address with an error in its query ends the attempt too, even on a host that isn't the
  // service's.
  phone.browse("loadstart", "https://accounts.example/end?error=denied");
  expect(find("#message").textContent).toContain("There was a problem signing you in.");
});

test.each([
  ["the person's own refusal", { accountCode: { error: "1001" } }, {}, ".signin-googleplay", ""],
  ["Google's reply", {}, { [verifyGoogle]: null }, ".signin-googleplay", "There was a problem"],
  ["Facebook's dialog closed", { facebookLogin: { errorCode: 4201 } }, {}, ".signin-facebook", ""],
  [
    "Facebook's answer",
    { facebookLogin: { status: "unknown" } },
    {},
    ".signin-facebook",
    "There was a problem",
  ],
  [
    "Facebook's reply",
    {},
    { "/auth/login/member/facebook": null },
    ".signin-facebook",
    "There was a problem",
  ],
])("after a failure the person can try again: %s", (_, state, failures, button, message) => {
  phone.set(state);
  const working = replies;
  // A key keeps the place where it was first set, so the failures stand before the working
  // replies, and the last spread puts their null back over an equal key. Facebook's login address
  // contains both "/auth/login/member/facebook" and "/auth/login/member/"; this way the failing
  // one comes first.
  replies = { ...failures, ...working, ...failures };
  press(button);
  expect(loginError).toHaveBeenCalledOnce();
  expect(waits()).toBe(false);
  expect(find("#message").textContent).toContain(message);

  phone.reset();
  replies = working;
  // The buttons aren't bound again by the test, so this press succeeds only if the failure made
  // them ready.
  press(button);
  expect(loginSuccess).toHaveBeenCalledOnce();
});

test("without network nothing starts, and the buttons still work", () => {
  const hasNetwork = vi.mocked(checkForNetwork).mockReturnValue(false);
  press(".signin-googleplay");
  press(".signin-facebook");
  expect(waits()).toBe(false);
  // Ends the pretended loss of network. The same buttons must now start one sign-in each.
  hasNetwork.mockRestore();
  press(".signin-googleplay");
  press(".signin-facebook");
  expect(loginSuccess).toHaveBeenCalledTimes(2);
});

test("Facebook's token goes to the service; another account on the phone is signed out first, once", () => {
  press(".signin-facebook");
  expect(asked).toEqual([
    "/auth/login/member/facebook?url=&appLogin=True",
    "/auth/verify/member/facebook?code=appLogin&token=facebook-account",
  ]);
  expect(loginSuccess).toHaveBeenCalledExactlyOnceWith("member", null, "facebook");

  // The pretended phone keeps giving this error, even after the sign-out. So the one retry fails
  // as well: two errors in all, and no endless round.
  phone.set({ facebookLogin: { errorMessage: "User logged in as different Facebook user." } });
  press(".signin-facebook");
  expect(loginError).toHaveBeenCalledTimes(2);
  expect(waits()).toBe(false);
});

test("a Facebook account without an e-mail address asks for one", () => {
  replies[verifyFacebook] = emailForm;
  // Brings up the e-mail form by a press of Facebook's button, then fills it in and sends it.
  // `asked` is emptied in between, so that it holds only what the form itself sends.
  const answer = (email: string, reply = "") => {
    replies["/auth/get/member/facebook/email"] = reply;
    press(".signin-facebook");
    expect(waits()).toBe(false);
    asked.length = 0;
    (find("#fb-email") as HTMLInputElement).value = email;
    // Enter presses the button.
    find("#fb-email").dispatchEvent(new KeyboardEvent("keydown", { key: "Enter" }));
  };
  answer("");
  expect([asked.length, warn.mock.calls.length]).toEqual([0, 0]);
  answer("ada");
  expect(warn).toHaveBeenCalledExactlyOnceWith("Invalid email address");
  expect(asked).toEqual([]);

  answer("ada@zembra.example", "<p>Email Sent</p>");
  expect(asked).toEqual(["/auth/get/member/facebook/email?email=ada%40zembra.example"]);
  expect(popUpText()).toContain("emailed you instructions");
  answer(
    "ada@zembra.example",
    `already used <ul><li>Google: no</li><li> Facebook: a &lt;b&gt; <img src="x" onerror="alert(1)">taken\n more</li></ul>`,
  );
  // Only the second item is shown, up to its line break: the escaped characters have become text,
  // and the image is gone.
  expect(popUpText()).toBe("Facebook: a <b> taken");
  expect(document.querySelector("[onerror]")).toBeNull();
  expect(waits()).toBe(false);

  // A reply that is neither of the two above counts as success. `loginSuccess` then gets the reply
  // of the first verification, not "fine".
  answer("ada@zembra.example", "fine");
  expect(loginSuccess).toHaveBeenCalledExactlyOnceWith(emailForm, null, "facebook");
});

test("the e-mail address goes to no other host", () => {
  // Two slashes at the start name another host, although the address looks like a path and ends
  // like the right one.
  replies[verifyFacebook] = '<form action="//other.example/get/member/facebook/email">';
  press(".signin-facebook");
  expect(document.getElementById("fb-email")).toBeNull();
  expect(find("#message").textContent).toContain("There was a problem");
});
