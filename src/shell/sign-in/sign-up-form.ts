/*
 * Checks the sign-up form field by field as each is left and once more on submission, then hands
 * the new member to signUp. Its state is spread over the page and two variables: the error marks
 * and the button's classes are read back from the elements, while isTooYoung and submission live
 * here. Questions about birthday and e-mail go through ask, which makes one Answer of three
 * callbacks. Since answers come late, the code after each wait first finds out whether they still
 * count.
 */
import { logAppADSEvent } from "../start/app-events";
import { getAppPlatform } from "../start/app-platform";
import { signUp, validateDOB, validateEmail } from "./account";
import { bindBirthdayPicker, readBirthday } from "./birthday-field";
import { clearWrong, field, markWrong, setWrong, tell } from "./fields";
import { showLoader } from "./progress";
import {
  calculateAge,
  formatDate,
  isAccountEmail,
  isAllowedName,
  minimumAge,
  minimumPassword,
  splitName,
  withoutBlanks,
} from "./rules";
import { hideUnder13, showUnder13 } from "./under-13";

const form = () => document.getElementById("sign-up-user")!;
const button = () => document.getElementById("createUser") as HTMLButtonElement;

/** The birthday in the form is that of a child. */
let isTooYoung = false;

/** The submission whose checks or request are on their way. A change of the form abandons its checks. */
let submission: object | null = null;

export function bindSignUpForm(): void {
  const fields = ["fullname", "dob", "email", "pswd-change"].map(field);
  for (const input of fields) {
    input.addEventListener("input", () => {
      submission = null;
      if (input.id === "dob") isTooYoung = false;
      tell("message-signup", "");
      clearWrong(input);
      if (input.id === "pswd-change") takeBlanksOut(input);
      // This is the first field other than the one being typed in: the birthday for the full name,
      // the full name for the rest. Those two decide about the button; submit looks for the
      // remaining gaps.
      const other = fields.find((candidate) => candidate !== input)!;
      if (input.value && other.value) enableSignUpButton();
      else disableSignUpButton();
    });
    input.addEventListener("blur", () => checkOnLeaving(input));
  }
  form().addEventListener("submit", (event) => {
    event.preventDefault();
    submit();
  });
  // Leaving a field can show its message, which would move a control away from under the finger.
  form().addEventListener("mousedown", (event) => {
    // Without its default action the press leaves the focus where it is, so no blur comes before
    // the click.
    if ((event.target as Element).closest("button, a, .choice")) event.preventDefault();
  });
  bindBirthdayPicker(field("dob"));
  bindShowPassword(field("pswd-change"));
}

/** The person went back while the account was being made. */
export function abandonSignUp(): void {
  // With nothing on its way the button keeps its state, so going back doesn't enable it for a form
  // that isn't filled.
  if (submission) tryAgain();
}

function enableSignUpButton(): void {
  button().disabled = false;
  button().ariaDisabled = null;
  button().classList.remove("disabled", "grey");
}

function disableSignUpButton(): void {
  button().disabled = true;
  button().classList.add("disabled", "grey");
}

/** A child's press shows again who can make the account. */
function refuseChild(): void {
  // The button keeps its grey look and the "disabled" class, but is enabled again, since a
  // disabled one would not submit the form and the notice could not come up again.
  disableSignUpButton();
  button().disabled = false;
  button().ariaDisabled = "true";
}

async function submit(): Promise<void> {
  const [fullname, dob, email, password] = ["fullname", "dob", "email", "pswd-change"].map(field) as [
    HTMLInputElement,
    HTMLInputElement,
    HTMLInputElement,
    HTMLInputElement,
  ];
  // The press left the focus in the field, so its check hasn't run yet. Leaving it now runs
  // checkOnLeaving up to its first wait, and hasErrors below already sees what that part marked.
  (document.activeElement as HTMLElement | null)?.blur();
  if (isTooYoung) return showUnder13(true);
  const isDisabled = button().classList.contains("disabled");
  if (isDisabled && !fullname.value && !email.value && !password.value) {
    tell("message-signup", "Please enter fullname, email and password.");
  }
  // A submission on its way has set the "disabled" class as well, so a second one ends here.
  if (isDisabled || hasErrors()) return;
  disableSignUpButton();

  // The birthday isn't in this list; checkBirthday has it judged below.
  for (const input of [fullname, email, password]) {
    if (input.value.trim()) clearWrong(input);
    else markWrong(input);
  }
  if (hasErrors()) return enableSignUpButton();

  if (!isAllowedName(fullname.value)) {
    markWrong(fullname, "Double quotes, smaller than (<) or @ are not allowed.");
  }
  // A mistake in the name or password doesn't end the submission yet. hasErrors is asked again
  // after the answers, so the person sees it together with those about birthday and e-mail.
  checkPassword(password);

  // An empty object equals nothing but itself. If the form changes or another submission starts
  // during the wait, the comparison below fails and this one ends silently.
  const own = {};
  submission = own;
  tell("message-signup", "signing up ...", "news");
  const answers = await Promise.all([checkBirthday(dob, true), checkEmail(email)]);
  if (submission !== own) return;
  if (hasErrors() || answers.some((answer) => answer !== "accepted")) {
    const problem = "There was an error when we tried to reach our server. Please try later.";
    // The line under the form speaks up when the service gave no answer. Otherwise it is emptied,
    // as the fields show their own messages.
    tell("message-signup", answers.includes("unknown") ? problem : "");
    return tryAgain();
  }

  showLoader();
  if (getAppPlatform() === "ios") {
    document.getElementById("landing-screen")!.classList.add("hide");
  }
  // These values are read after the wait but are still the checked ones: typing in between would
  // have cleared the submission.
  const member = {
    ...splitName(fullname.value),
    email: email.value.trim(),
    token: withoutBlanks(password.value),
    birthday: formatDate(readBirthday(dob)),
  };
  // submission stays set while the account is being made, which lets abandonSignUp notice it.
  signUp(member, tryAgain);
}

function tryAgain(): void {
  submission = null;
  enableSignUpButton();
}

function hasErrors(): boolean {
  return form().querySelector(".error") !== null;
}

async function checkOnLeaving(input: HTMLInputElement): Promise<void> {
  if (input.id === "pswd-change") return checkPassword(input);
  if (!input.value.trim()) {
    markWrong(input, input.id === "email" ? "Enter a valid email address" : undefined);
    if (input.id === "dob") enableUnlessSubmitting();
    return;
  }
  clearWrong(input);
  if (input.id === "email") await checkEmail(input);
  if (input.id !== "dob") return;

  const answer = await checkBirthday(input, false);
  // "unknown" and "outdated" change neither the button nor the log, because they say nothing about
  // the age.
  if (answer === "accepted") enableUnlessSubmitting();
  if (answer === "too young") refuseChild();
  if (answer === "accepted" || answer === "too young") {
    const attempt = answer === "accepted" ? "over13" : "under13";
    logAppADSEvent("VDQ_SIGNUP_U13", { attempt });
  }
}

function enableUnlessSubmitting(): void {
  // The blur that submit causes can get its answer while the submission is still waiting; enabling
  // the button then would let a second one through.
  if (!submission) enableSignUpButton();
}

/**
 * The length counts without blanks: "ab cd e" has seven characters but leaves "abcde", which is
 * one short of the six required.
 */
function checkPassword(input: HTMLInputElement): void {
  takeBlanksOut(input);
  if (input.value.length < minimumPassword) markWrong(input);
  else clearWrong(input);
}

/** An account's password has no blanks, and its member has to know the password that it got. */
function takeBlanksOut(input: HTMLInputElement): void {
  const password = withoutBlanks(input.value);
  if (password === input.value) return;
  // Setting the value from code fires no input event, so the listener that calls this isn't
  // started again.
  input.value = password;
  document.getElementById("password-blanks")!.classList.remove("hide");
}

/** "unknown" when the service gave no answer, "outdated" when the field has changed since. */
type Answer = "accepted" | "refused" | "too young" | "unknown" | "outdated";

async function checkBirthday(input: HTMLInputElement, onSubmission: boolean): Promise<Answer> {
  const birthday = readBirthday(input);
  const answer = await ask(input, (answers) => validateDOB({ birthday, ...answers }));
  if (answer === "refused") {
    hideUnder13();
    markWrong(input, "Please enter a valid date.");
  }
  // Without a verdict on the date, isTooYoung and the marks stay as they were.
  if (answer !== "accepted") return answer;
  clearWrong(input);
  isTooYoung = calculateAge(birthday) < minimumAge;
  if (!isTooYoung) {
    hideUnder13();
    return "accepted";
  }
  setWrong(input, true);
  showUnder13(onSubmission);
  return "too young";
}

async function checkEmail(input: HTMLInputElement): Promise<Answer> {
  const email = input.value.trim();
  // A text that can't be an account's address is refused here, without asking the service.
  if (!isAccountEmail(email)) {
    markWrong(input, "Enter a valid email address");
    return "refused";
  }
  const answer = await ask(input, (answers) => validateEmail({ email, ...answers }));
  if (answer === "accepted") clearWrong(input);
  if (answer === "refused") markWrong(input, "This email address is already taken.");
  return answer;
}

interface Answers {
  success(): void;
  error(): void;
  failed(): void;
}

function ask(input: HTMLInputElement, send: (answers: Answers) => void): Promise<Answer> {
  const read = () => (input.id === "dob" ? readBirthday(input) : input.value);
  const asked = read();
  return new Promise((resolve) => {
    const answer = (text: Answer) => () => resolve(read() === asked ? text : "outdated");
    send({ success: answer("accepted"), error: answer("refused"), failed: answer("unknown") });
  });
}

function bindShowPassword(input: HTMLInputElement): void {
  const box = field("password_display_toggle");
  box.addEventListener("change", () => {
    input.type = box.checked ? "text" : "password";
  });
}
