/*
 * Drives the sign-up form from a store: listeners and checks change the state, and showSignUp,
 * handed over at the start, shows it. Leaving a field checks that field; submitting looks for gaps
 * first, then applies the rules and asks about birthday and e-mail together, and at last calls
 * signUp. What was typed stays in the fields themselves, while complaints, the button's state and
 * isTooYoung are in the store. The submission variable ties late answers to the press that asked
 * for them.
 */
import { keepFocus } from "../../../components/keep-focus";
import { store } from "../../../platform/store";
import { isFocusLost } from "../../../platform/windows/catch-focus";
import { getAppPlatform } from "../../app-platform";
import { logAppADSEvent } from "../../tracking/app-events";
import { signUp, validateDOB, validateEmail } from "../account";
import { bindBirthdayPicker, readBirthday } from "../birthday-field";
import { field, tell } from "../fields";
import { showLoader } from "../progress";
import {
  calculateAge,
  formatDate,
  isAccountEmail,
  minimumAge,
  minimumPassword,
  splitName,
  withoutBlanks,
} from "../rules";
import { hideUnder13, showUnder13 } from "../under-13";
import {
  type Complaint,
  complain,
  complaintsOfGaps,
  complaintsOfRules,
  FIELDS,
  type FieldName,
  firstSignUp,
  hasErrors,
} from "./state";
import { showSignUp } from "./view";

const { state, update: change, start } = store(firstSignUp);

/** The submission whose checks or request are on their way. A change of the form abandons its checks. */
let submission: object | null = null;

/**
 * An empty complaint differs from none: a password that is too short passes {}, one that is long
 * enough passes undefined.
 */
const say = (name: FieldName, complaint?: Complaint) => change(complain(state(), name, complaint));

export function bindSignUpForm(): void {
  start(showSignUp);
  for (const name of FIELDS) {
    field(name).addEventListener("input", () => enter(name));
    field(name).addEventListener("blur", () => checkOnLeaving(name));
  }
  const form = document.getElementById("sign-up-user")!;
  form.addEventListener("submit", (event) => {
    event.preventDefault();
    submit();
  });
  form.addEventListener("mousedown", keepFocus);
  bindBirthdayPicker(field("dob"));
  bindShowPassword(field("pswd-change"));
}

/** The person went back, perhaps while the account was being made. */
export function leaveSignUp(): void {
  // This comes first so that answers still awaited find their submission gone. What was typed and
  // isTooYoung are kept, so a child who returns to the form is still refused.
  if (submission) tryAgain();
  change({ wrong: {} });
  hideUnder13();
}

function enter(name: FieldName): void {
  submission = null;
  tell("message-signup", "");
  if (name === "pswd-change") takeBlanksOut();
  const other = FIELDS.find((candidate) => candidate !== name)!;
  const isReady = field(name).value && field(other).value;
  const isEmpty = FIELDS.every((candidate) => !field(candidate).value);
  // Two filled fields, this one and the first other, make the button "ready". A form with nothing
  // in it gets "refusing", anything between "waiting". Only a new birthday takes isTooYoung back;
  // for other fields the spread of false adds nothing.
  change({
    ...complain(state(), name),
    ...(name === "dob" && { isTooYoung: false }),
    button: isReady ? "ready" : isEmpty ? "refusing" : "waiting",
  });
}

async function submit(): Promise<void> {
  // Leaving the field runs its check up to the first wait, so that complaint is in the state
  // before it is read below. It may also take blanks out of the password, which is why the entries
  // are read afterwards.
  (document.activeElement as HTMLElement | null)?.blur();
  if (state().isTooYoung) return showUnder13(true);
  const entries = {
    fullname: field("fullname").value,
    email: field("email").value,
    "pswd-change": field("pswd-change").value,
  };
  const isReady = state().button === "ready";
  if (!isReady && !Object.values(entries).some(Boolean)) {
    tell("message-signup", "Please enter fullname, email and password.");
  }
  // During a submission the button is "waiting", so pressing Enter again gets no further than
  // this.
  if (!isReady || hasErrors(state())) return leadToMistake();
  // Gaps end the submission before the service is asked anything, and the button stays "ready".
  change({ wrong: complaintsOfGaps(entries) });
  if (hasErrors(state())) return leadToMistake();

  const own = {};
  submission = own;
  // Broken rules don't end it yet: the complaints stay in the state and are looked at after the
  // answers, so that all mistakes show together.
  change({ wrong: complaintsOfRules(entries), button: "waiting" });
  tell("message-signup", "signing up ...", "news");
  const answers = await Promise.all([checkBirthday(true), checkEmail()]);
  // Typing or going back has cleared the variable, or a later press has put its own object there.
  // Either way these answers no longer count.
  if (submission !== own) return;
  if (hasErrors(state()) || answers.some((answer) => answer !== "accepted")) {
    const problem = "There was an error when we tried to reach our server. Please try later.";
    tell("message-signup", answers.includes("unknown") ? problem : "");
    leadToMistake();
    return tryAgain();
  }

  showLoader();
  if (getAppPlatform() === "ios") {
    document.getElementById("landing-screen")!.classList.add("hide");
  }
  // Name, e-mail and password come from the entries taken before the wait, the same ones that the
  // rules were applied to.
  const member = {
    ...splitName(entries.fullname),
    email: entries.email.trim(),
    token: withoutBlanks(entries["pswd-change"]),
    birthday: formatDate(readBirthday(field("dob"))),
  };
  signUp(member, tryAgain);
}

/** The press has taken the focus out of the form. It goes on where something is wrong, or else at the start. */
function leadToMistake(): void {
  // If the person has meanwhile moved to another control, the focus is left there.
  if (!isFocusLost()) return;
  // The order of FIELDS decides between several mistakes. With no complaint at all, as when the
  // service didn't answer, the first field gets the focus.
  field(FIELDS.find((name) => state().wrong[name]) ?? FIELDS[0]).focus();
}

function tryAgain(): void {
  submission = null;
  change({ button: "ready" });
}

async function checkOnLeaving(name: FieldName): Promise<void> {
  if (name === "pswd-change") {
    takeBlanksOut();
    // The blanks are out by now, so "abc de" counts as five and falls short of six.
    say(name, field(name).value.length < minimumPassword ? {} : undefined);
    return;
  }
  if (!field(name).value.trim()) {
    say(name, name === "email" ? { text: "Enter a valid email address" } : {});
    if (name === "dob") enableUnlessSubmitting();
    return;
  }
  say(name);
  if (name === "email") await checkEmail();
  if (name !== "dob") return;

  const answer = await checkBirthday(false);
  if (answer === "accepted") enableUnlessSubmitting();
  // A press then still has an effect: submit sees isTooYoung before it looks at the button, and
  // shows the notice again.
  if (answer === "too young") change({ button: "refusing" });
  if (answer === "accepted" || answer === "too young") {
    const attempt = answer === "accepted" ? "over13" : "under13";
    logAppADSEvent("VDQ_SIGNUP_U13", { attempt });
  }
}

function enableUnlessSubmitting(): void {
  // A check started by leaving the field can be answered during a submission, and must not free
  // the button then.
  if (!submission) change({ button: "ready" });
}

/** Takes blanks out of the password, which can't have any, and notes it: the member has to know the password. */
function takeBlanksOut(): void {
  const input = field("pswd-change");
  const password = withoutBlanks(input.value);
  if (password === input.value) return;
  input.value = password;
  change({ hadBlanks: true });
}

/** "unknown" when the service gave no answer, "outdated" when the field has changed since. */
type Answer = "accepted" | "refused" | "too young" | "unknown" | "outdated";

async function checkBirthday(onSubmission: boolean): Promise<Answer> {
  const birthday = readBirthday(field("dob"));
  const answer = await ask("dob", (answers) => validateDOB({ birthday, ...answers }));
  if (answer === "refused") {
    hideUnder13();
    say("dob", { text: "Please enter a valid date." });
  }
  // "unknown" and "outdated" leave the earlier complaint and isTooYoung untouched.
  if (answer !== "accepted") return answer;
  const isTooYoung = calculateAge(birthday) < minimumAge;
  // The state is read after the wait, so complaints that other checks made in the meantime are
  // kept. Complaint and isTooYoung go into one change, which keeps the two in agreement.
  change({ ...complain(state(), "dob", isTooYoung ? { isSaidElsewhere: true } : undefined), isTooYoung });
  if (isTooYoung) showUnder13(onSubmission);
  else hideUnder13();
  return isTooYoung ? "too young" : "accepted";
}

async function checkEmail(): Promise<Answer> {
  const email = field("email").value.trim();
  if (!isAccountEmail(email)) {
    say("email", { text: "Enter a valid email address" });
    return "refused";
  }
  // The trimmed address is sent, but ask compares the field as typed, so even a blank added during
  // the wait makes the answer "outdated".
  const answer = await ask("email", (answers) => validateEmail({ email, ...answers }));
  if (answer === "accepted") say("email");
  if (answer === "refused") say("email", { text: "This email address is already taken." });
  return answer;
}

interface Answers {
  success(): void;
  error(): void;
  failed(): void;
}

function ask(name: FieldName, send: (answers: Answers) => void): Promise<Answer> {
  const read = () => (name === "dob" ? readBirthday(field(name)) : field(name).value);
  const asked = read();
  // The first callback settles the promise. Until one comes, the check and a submission that waits
  // for it stay open; typing or going back releases the form without it.
  return new Promise((resolve) => {
    const answer = (text: Answer) => () => resolve(read() === asked ? text : "outdated");
    send({ success: answer("accepted"), error: answer("refused"), failed: answer("unknown") });
  });
}

function bindShowPassword(input: HTMLInputElement): void {
  const box = field("password_display_toggle");
  box.addEventListener("change", () => {
    // Switching the type leaves the value alone, so a password can be shown and hidden while it is
    // being typed.
    input.type = box.checked ? "text" : "password";
  });
}
