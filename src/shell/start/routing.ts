import { shell } from "../../platform/shell";
import { getQueryParam } from "../../runtime/address/addresses";
import { davidiveDarHelper } from "../helper";
import { askForMember, type SignedInMember } from "../sign-in/signed-in-member";
import { openAssignments, openHome, openPractice, openPracticeOfConcept, openSignIn } from "./pages";

/** Asks who is signed in, and leads them to where they wanted to go; with `noredirect` they stay. */
function checkLogin(noredirect?: boolean): void {
  shell.statusBar?.show();
  askForMember(
    (member) => {
      if (!member) openSignIn();
      else if (!noredirect) openPendingTarget(member);
    },
    // Without an answer the app would stay on its logo: the network modal offers to try again.
    () => void davidiveDarHelper.checkForNetwork(true),
  );
}

/** What a link asked for comes first, then the place where the member was. */
function openPendingTarget(member: SignedInMember): void {
  const { getItem, setItem } = davidiveDarHelper.appLocalStorage;
  if (getItem("myAssignmentId")) openAssignments(take("myAssignmentId"));
  else if (getItem("assignmentPage")) {
    take("assignmentPage");
    openAssignments();
  } else if (getItem("coversheetEid")) {
    const concept = take("coversheetEid");
    openPracticeOfConcept(concept, openHome, () => setItem("coversheetEid", concept));
  } else if (getItem("practiceHandle")) openStoredPractice(member);
  else if (getItem("assignmentHandle") && getItem("currentAssignmentId")) {
    openAssignments(getItem("currentAssignmentId"));
  } else openHome();
}

/** Reads a field of the app state and clears it. */
function take(field: string): string {
  const { getItem, setItem } = davidiveDarHelper.appLocalStorage;
  const value = getItem(field);
  setItem(field, "");
  return value;
}

function openStoredPractice(member: SignedInMember): void {
  const handle = practiceHandle(davidiveDarHelper.appLocalStorage.getItem("practiceHandle"));
  // The summer challenge has its own place to begin.
  const isInChallenge = member.summerChallenge?.enroll;
  if (isInChallenge) take("practiceHandle");
  if (isInChallenge || !handle) openHome();
  else openPractice(handle);
}

/** The home page stores the query of the practice it opened; other screens the handle alone. */
function practiceHandle(stored: string): string {
  if (!stored.includes("=")) return stored;
  const { title, handle } = getQueryParam(stored);
  return String(title || handle || "");
}

const members = { checkLogin };
Object.assign(davidiveDarHelper, members);

type Members = typeof members;
declare module "../../runtime/ae" {
  interface DavidiveDarHelper extends Members {}
}
