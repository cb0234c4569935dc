/*
 * Takes the builder from the page's address to a question that can be written on. The outer
 * function marks the page as waiting and turns whatever fails into the opening state; the inner
 * one admits the member, opens a stored question or begins a new one, and passes its results on
 * through the shared store. The form only counts as open after that, and names, concepts and
 * languages are then fetched without holding it up.
 */
import { outcomeOf } from "../../../components/outcome";
import { admitMember } from "../../member";
import { focusEditor } from "../../rich-text";
import { firstAnswers } from "../kinds/answers";
import { kindOf } from "../kinds/registry";
import { loadLanguages } from "../metadata/actions";
import { begin, fill, open } from "../saving/actions";
import { state, update } from "../store";
import { begunBefore, forgetQuestion } from "./begun";
import { conceptsOf, takeConceptOfPlace, takeConceptsOfAddress, takeConceptsOfObject } from "./concepts";
import { repeatEarlyChanges } from "./early";
import { nameChosen } from "./names";

/** Opens the question that the address names, or begins a new one. Whatever fails, its author can try again. */
export async function openQuestion(): Promise<void> {
  update({ opening: "waiting" });
  const end = await outcomeOf(openPlace());
  if ("failure" in end) update({ opening: end });
}

async function openPlace(): Promise<void> {
  const member = await admitMember((opening) => update({ opening }));
  if (!member) return;
  const { place } = state();
  update({ member });
  const begun = begunBefore(member);
  // The address goes first: a question begun here earlier counts only when the address names none.
  const questionId = place.questionId || begun;
  const opened = questionId ? await outcomeOf(open(questionId)) : null;
  if (opened && "failure" in opened) {
    // A question that was begun on this page may have been deleted: then a new one begins.
    if (place.questionId || opened.failure.reason !== "refused") {
      update({ opening: opened });
      return;
    }
    forgetQuestion();
  }
  // After a refusal, opened still holds the failure, so this is true just as when there was no id
  // at all.
  const isNew = !opened || "failure" in opened;
  if (isNew) begin({ answers: firstAnswers[place.type], concepts: conceptsOf(place) });
  // Comes before the answers are read, since an early change may have set another type, and with
  // it another rule for feedback.
  repeatEarlyChanges();
  const { answers, variables } = state().question;
  if (kindOf(answers).feedback === "always") fill({ hasFeedback: true });
  update({
    opening: { payload: null },
    openPanel: variables.length > 0 && matchMedia("(min-width: 1000px)").matches ? "variables" : null,
  });
  if (isNew) focusEditor("questionStem");
  if (isNew && place.isInLesson && place.isNewInLesson) void takeConceptsOfObject();
  if (isNew && !place.encodedID) void takeConceptOfPlace(place);
  // Waits for the address's concepts, because nameChosen reads the question from the store at the
  // moment it runs.
  void takeConceptsOfAddress(place).then(nameChosen);
  void loadLanguages();
}
