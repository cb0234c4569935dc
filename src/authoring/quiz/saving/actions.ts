import { ads } from "../../../analytics/ads/controller";
import { getMyTest, type SavedTest, updateTest } from "../../../assessment/authored/quizzes";
import { whoIsHere } from "../../../assessment/member/same-member";
import { outcomeOf } from "../../../components/outcome";
import { catchFocus } from "../../../platform/windows/catch-focus";
import { RequestFailure } from "../../../runtime/requests/fetch-reply";
import { clearFeedback, errorInTest } from "../feedback";
import { followStored, forgetWritten } from "../host/actions";
import { type Quiz, testSaveData, withStored, withStoredSets } from "../quiz";
import { isCountChanged } from "../sets/state";
import { type Complaint, validateFields } from "../settings/rules";
import { withSettings } from "../settings/state";
import { noSaving, type Saving } from "../state";
import { state, update } from "../store";
import { createOnce } from "./create-once";
import { keepGiven, keepUnheard, withNews } from "./elsewhere";

/** "busy" when a save would have interrupted what the author is doing. */
export type SaveEnd = "saved" | "invalid" | "busy" | RequestFailure;

interface SaveSettings {
  /** Nothing can be changed until it has ended. */
  isHeld?: boolean;
  /** Gets the complaints about the form, in place of the message above it. */
  invalid?(complaints: Complaint[]): void;
}

/** The quiz can't be saved while a count is being changed, or while another save holds the form. */
export const isBusy = ({ saving, count, sets } = state()): boolean =>
  saving.isHeld || isCountChanged(count, sets);

let last: Promise<unknown> = Promise.resolve();

/** Stores the quiz: one save at a time, so that a new quiz is stored once. */
export async function save({ isHeld = true, invalid = errorInTest }: SaveSettings = {}): Promise<SaveEnd> {
  if (isBusy()) return "busy";
  clearFeedback();
  const complaints = validateFields(state().settings, state().sets.length > 0);
  if (complaints.length > 0) {
    invalid(complaints);
    return "invalid";
  }
  // A form that is held loses the focus.
  const focused = document.activeElement as HTMLElement | null;
  const text = state().quiz.testId ? "saving quiz ..." : "creating quiz ...";
  const saving = { isRunning: true, isHeld, text: isHeld ? text : "" };
  update({ saving });
  const end = last.then(() => send(saving)).finally(() => catchFocus(focused));
  last = end.catch(() => {});
  return end;
}

const SIGN_IN = `<a href="/auth/signin" target="_blank">Sign in again</a> as before, and then store the quiz here.`;
const SIGNED_OUT = `You are signed out. ${SIGN_IN}`;
const SOMEBODY_ELSE = `Somebody else is signed in here now. ${SIGN_IN}`;

/** In another tab, the author may have signed out, or somebody else in. */
async function checkMember(): Promise<void> {
  const here = await whoIsHere();
  if (!here) throw new RequestFailure("", "signed out");
  if (here.uID !== state().member?.uID) throw new RequestFailure(SOMEBODY_ELSE, "refused");
}

async function send(saving: Saving): Promise<SaveEnd> {
  const { settings, place } = state();
  let quiz = withSettings(state().quiz, settings);
  // What is changed from now on goes with the next save.
  update({ quiz, saving, isUnsaved: false });
  const newest = quiz.testId ? null : outcomeOf(getMyTest({}));
  try {
    if (quiz.testId) quiz = await withNews(quiz, checkMember);
    else await checkMember();
    const data = testSaveData(quiz, place.impersonateMemberID);
    settle(await (newest ? createOnce(data, newest) : updateTest(quiz.testId, data)), quiz);
    return "saved";
  } catch (failure) {
    if (!(failure instanceof RequestFailure)) throw failure;
    update({ isUnsaved: true });
    if (failure.reason === "lost") keepUnheard(quiz);
    errorInTest(failure.reason === "signed out" ? SIGNED_OUT : failure.message);
    return failure;
  } finally {
    update({ saving: noSaving });
  }
}

function settle({ test, message = "" }: SavedTest, sent: Quiz): void {
  const before = state().quiz;
  keepGiven(withStoredSets(sent, test));
  const quiz = before.testId
    ? { ...withStoredSets(before, test), testHandle: test.handle || before.testHandle }
    : withStored(before, test);
  const { place, isCreatedHere, feedback } = state();
  update({
    quiz,
    place: { ...place, action: "edit", testId: test._id },
    isCreatedHere: isCreatedHere || !before.testId,
    feedback: { ...feedback, warning: message },
  });

  const { referrer } = place;
  if (referrer) {
    const { questionsCount = 0, encodedIDs = [] } = test;
    const eids = encodedIDs.join(",");
    ads.logEvent({ test_id: test._id, eids, questions_count: questionsCount, createTest: 1, referrer });
  }
  forgetWritten();
  followStored(test, before);
}
