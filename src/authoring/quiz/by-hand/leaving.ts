import { patient } from "../../../analytics/ads/patience";
import { readConceptHandle } from "../../../runtime/address/concept-handle";
import { type HandOff, loadPage, quizQuestionAddress } from "../../../runtime/address/hand-off";
import { keepValue, ownPart } from "../../../runtime/address/page-address";
import { leaveAlone } from "../../../runtime/leave";
import { logAddQuestionEvent } from "../events";
import { permaOf } from "../quiz";
import { state, update } from "../store";
import { saveQuestions } from "./actions";

/** Leaves for a new question about the concept; the event is sent before the page ends, if it can be. */
export async function addQuestion(): Promise<void> {
  const { place, list } = state();
  const event = { encodedID: list.encodedID, referrer: place.referrer };
  await new Promise<void>((success) => logAddQuestionEvent(event, patient({ success, error: success })));
  await leaveFor({ page: "createQuestionForQuiz" });
}

export const editQuestion = (questionId: string): Promise<void> =>
  leaveFor({ page: "editQuestion", questionId });

/** Saves the quiz first, so that the author finds it as they left it. */
async function leaveFor(target: HandOff): Promise<void> {
  if (!(await saveQuestions({ isLeaving: true }))) return;
  const { place, quiz, list, sets } = state();
  const { handle = "" } = sets.find(({ encodedID }) => encodedID === list.encodedID) ?? {};
  const { collection, concept } = readConceptHandle(handle);
  const page: HandOff = {
    ...target,
    conceptId: list.encodedID,
    testHandle: keepValue(permaOf(quiz).replace("quiz/", "")),
    referrer: `${place.referrer}&editQuiz=true`,
    // Without the return address that ends it: what is added behind that would be lost.
    coversheetURL: ownPart(place.coversheetURL),
    ep: place.ep,
    collectionHandle: collection,
    collectionCreatorID: quiz.collectionCreatorID,
    absoluteHandle: concept,
  };
  update({ isLeaving: true, dialog: null });
  if (window === window.parent) leaveAlone(quizQuestionAddress(page)!);
  else loadPage(page);
}
