import { getConceptInfo } from "../../assessment/concepts";
import { followMember } from "../../assessment/same-member";
import { outcomeOf } from "../../components/outcome";
import { signInFirst } from "../leaving";
import { memberOfPage } from "../member";
import { focusEditor } from "../rich-text";
import { firstAnswers } from "./kinds/answers";
import type { Place } from "./place";
import { begin, fill, open } from "./saving/actions";
import type { Concept } from "./state";
import { state, update } from "./store";

/** Opens the question that the address names, or begins a new one. */
export async function openQuestion(): Promise<void> {
  update({ opening: "waiting" });
  const who = await outcomeOf(memberOfPage());
  if ("failure" in who) {
    if (who.failure.reason === "signed out") signInFirst();
    else update({ opening: who });
    return;
  }
  const { place } = state();
  update({ member: who.payload });
  followMember(who.payload);
  if (place.questionId) {
    const opened = await outcomeOf(open(place.questionId));
    if ("failure" in opened) {
      update({ opening: opened });
      return;
    }
  } else begin({ answers: firstAnswers[place.type], concepts: conceptsOf(place) });
  update({ opening: { payload: null } });
  if (!place.questionId) focusEditor("questionStem");
  void nameConcepts();
}

const conceptsOf = ({ encodedIDs, encodedID, ...place }: Place): Concept[] =>
  encodedIDs.map((id) => {
    if (id !== encodedID || !place.collectionHandle) return { encodedID: id };
    const { collectionHandle, collectionCreatorID, absoluteHandle } = place;
    return { encodedID: id, collectionHandle, collectionCreatorID, absoluteHandle };
  });

/** The author writes meanwhile. */
async function nameConcepts(): Promise<void> {
  const unnamed = state().question.concepts.filter(({ title }) => !title);
  await Promise.all(
    unnamed.map(async ({ encodedID }) => {
      const found = await outcomeOf(getConceptInfo(encodedID));
      if ("failure" in found) return;
      const { name: title, handle, branch } = found.payload;
      const named = { title, handle, branchName: branch?.name ?? "" };
      const concepts = state().question.concepts.map((concept) =>
        concept.encodedID === encodedID ? { ...concept, ...named } : concept,
      );
      fill({ concepts });
    }),
  );
}
