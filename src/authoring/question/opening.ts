import { getConceptInfo } from "../../assessment/concepts";
import { getQuestionData } from "../../assessment/questions";
import { outcomeOf } from "../../components/outcome";
import { admitMember } from "../member";
import { focusEditor } from "../rich-text";
import { firstAnswers } from "./kinds/answers";
import { kindOf } from "./kinds/registry";
import { remedialConceptsOf } from "./kinds/remarks";
import { getIloId } from "./lesson/editor";
import { loadLanguages } from "./metadata/actions";
import { pick } from "./picker";
import type { Place } from "./place";
import { conceptsFrom } from "./record";
import { begunBefore, forgetQuestion } from "./reload";
import { begin, fill, open } from "./saving/actions";
import type { Concept } from "./state";
import { state, update } from "./store";

/** Opens the question that the address names, or begins a new one. */
export async function openQuestion(): Promise<void> {
  update({ opening: "waiting" });
  const member = await admitMember((opening) => update({ opening }));
  if (!member) return;
  const { place } = state();
  update({ member });
  const begun = begunBefore(member);
  const questionId = place.questionId || begun;
  const opened = questionId ? await outcomeOf(open(questionId)) : null;
  if (opened && "failure" in opened) {
    // Somebody may have deleted what was begun here.
    if (place.questionId || opened.failure.reason !== "refused") {
      update({ opening: opened });
      return;
    }
    forgetQuestion();
  }
  const isNew = !opened || "failure" in opened;
  if (isNew) begin({ answers: firstAnswers[place.type], concepts: conceptsOf(place) });
  const { answers, standards, variables } = state().question;
  if (kindOf(answers).feedback === "always") fill({ hasFeedback: true });
  update({
    opening: { payload: null },
    openPanel: variables.length > 0 && matchMedia("(min-width: 1000px)").matches ? "variables" : null,
  });
  if (isNew) focusEditor("questionStem");
  if (isNew && place.isInLesson && place.isNewInLesson) void takeConceptsOfObject();
  void nameConcepts();
  void loadLanguages();
  void pick.nameStandards(standards);
  if (member.isAdmin) void pick.nameConcepts(remedialConceptsOf(answers));
}

const conceptsOf = ({ encodedIDs, encodedID, ...place }: Place): Concept[] =>
  encodedIDs.map((id) => {
    if (id !== encodedID || !place.collectionHandle) return { encodedID: id };
    const { collectionHandle, collectionCreatorID, absoluteHandle } = place;
    return { encodedID: id, collectionHandle, collectionCreatorID, absoluteHandle };
  });

/** A question in a lesson practises what its object does. */
async function takeConceptsOfObject(): Promise<void> {
  const id = getIloId();
  const object = id ? await outcomeOf(getQuestionData(id)) : null;
  if (!object || "failure" in object) return;
  const { concepts } = state().question;
  const more = conceptsFrom(object.payload.question).filter(
    ({ encodedID }) => !concepts.some((concept) => concept.encodedID === encodedID),
  );
  fill({ concepts: [...concepts, ...more] });
}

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
