import { getQuiz } from "../../assessment/authored/quizzes";
import { outcomeOf, payloadOf } from "../../components/outcome";
import { unescapeURI } from "../../platform/address";
import { topAddress } from "../../platform/windows";
import { keepValue } from "../../runtime/address/page-address";
import { frameHost } from "../../runtime/frame/host";
import { followWayToQuiz, keepWayToQuiz } from "../leaving";
import { admitMember } from "../member";
import { openWritten } from "./by-hand/actions";
import { followStored, forgetWritten } from "./host/actions";
import { setAddress, showModeTitle } from "./host/page";
import { firstConcepts, permaIn, withOwner, withoutList } from "./place";
import { newQuiz, permaOf, type Quiz, withStored } from "./quiz";
import { isNews, keepGiven } from "./saving/elsewhere";
import { takeForm } from "./saving/stash";
import { showNotice } from "./sets/actions";
import { findSets } from "./sets/find";
import { shownSet } from "./sets/state";
import { settingsOf } from "./settings/state";
import { state, update } from "./store";

/** Opens the quiz that the address names, or begins a new one. */
export async function openQuiz(): Promise<void> {
  update({ opening: "waiting" });
  const member = await admitMember((opening) => update({ opening }));
  if (!member) return;
  update({ member });
  if (state().place.action === "edit") await openStored();
  else {
    // Whoever begins a new quiz doesn't want the one that they left for a question.
    keepWayToQuiz("");
    const { eid, isNew } = firstConcepts(state().place);
    showForm();
    if (eid) await findSets(eid, isNew);
  }
}

async function openStored(): Promise<void> {
  const { place, member } = state();
  const test = await outcomeOf(getQuiz(place.testId || withOwner(keepValue(place.testPerma), member?.login)));
  if ("failure" in test) {
    update({ opening: test });
    return;
  }
  const stored = withStored(newQuiz, test.payload.test);
  // The quiz may have been opened by its earlier name.
  const names = [place.testPerma, permaOf(stored)].map((perma) =>
    unescapeURI(withOwner(perma, member?.login)),
  );
  if (followWayToQuiz(member, (way) => names.includes(permaIn(way, member?.login)))) return;
  showStoredQuiz(stored);
  // An old address still leads here, but only until another quiz takes its handle.
  const [, testHandle = stored.testHandle] = place.testPerma.split("/");
  followStored(test.payload.test, { ...stored, testHandle });

  // A question was just written for a concept that the quiz may not have yet. Where it was written for a set, whose list
  // opens again, the quiz needs no sets for what else it practises.
  const asked = place.encodedID.split(",", 1)[0]!;
  const written = state()
    .place.questionEID.split(",")
    .filter((eid) => !place.questionPage || eid === asked)
    .join();
  if (written) await findSets(written, true);

  if (!place.questionPage || !place.editView || !asked) return;
  setAddress(withoutList(topAddress()));
  await openWritten(asked, place.selectedQuestionID);
}

/**
 * Shows what was stored elsewhere when the author comes back to a page without changes of their own. Whoever goes into
 * a field meanwhile is about to write there: then it waits for the next save.
 */
export async function followElsewhere(): Promise<void> {
  const { testId } = state().quiz;
  const focused = document.activeElement;
  const isIdle = () => {
    const { isUnsaved, saving, count, view, dialog } = state();
    const isWaiting = !isUnsaved && !saving.isRunning && !count && !dialog && view === "form";
    return isWaiting && document.activeElement === focused;
  };
  if (!testId || !isIdle()) return;
  const stored = payloadOf(await outcomeOf(getQuiz(testId)));
  if (!stored || !isIdle()) return;
  const before = state().quiz;
  const quiz = withStored(before, stored.test);
  if (!isNews(quiz)) return;
  showStoredQuiz(quiz);
  followStored(stored.test, before);
}

export function showStoredQuiz(quiz: Quiz): void {
  keepGiven(quiz);
  update({
    quiz,
    place: { ...state().place, testId: quiz.testId },
    settings: settingsOf(quiz),
    sets: quiz.itemsInput.map(shownSet),
    isUnsaved: false,
  });
  forgetWritten();
  frameHost().setTitle?.(`${quiz.testTitle} | Zembra`);
  showForm();
  showNotice();
}

function showForm(): void {
  const settings = takeForm(state());
  if (settings) {
    update({ settings, isUnsaved: true });
    showModeTitle(settings.title);
  }
  update({ opening: { payload: null } });
}
