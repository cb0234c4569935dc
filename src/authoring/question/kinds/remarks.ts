import { html, nothing } from "../../../platform/markup";
import { hasContent, richText } from "../../rich-text";
import { pick } from "../metadata/picker";
import type { BuilderState } from "../state";
import { state, update } from "../store";
import type { Answers } from "./answers";
import "./remarks.css";

/** What a learner gets to read after an answer, and where to go back to. */
interface Remarks {
  feedback: string;
  feedbackWrong: string;
  remedialConcept: string;
}

/** What the feedback belongs to: an answer or a box of answers. The editors' ids consist of this and a number. */
type Area = "shortAnswer" | "dragDrop";

interface RemarksField {
  area: Area;
  number: number;
  /** What the feedback is about, for screen readers. */
  name: string;
  remarks: Remarks;
  set(fields: Partial<Remarks>): void;
}

/** A feedback text with its name above, since what stands in it doesn't say what it is for. */
export const remark = (title: string, settings: Parameters<typeof richText>[0]) =>
  html`<div class="remark"><p aria-hidden="true">${title}</p>${richText(settings)}</div>`;

/** The fields for feedback, while the question has any. */
export function remarksView({ area, number, name, remarks, set }: RemarksField, state: BuilderState) {
  const { hasFeedback, variables } = state.question;
  if (!hasFeedback) return nothing;
  return html`${remark("Feedback when right", {
    id: `${area}Feedback_${number}`,
    label: `Feedback when ${name} is right`,
    html: remarks.feedback,
    variables,
    placeholder: "Add feedback for correct answer.",
    onInput: (feedback) => set({ feedback }),
  })}
  ${remark("Feedback when wrong", {
    id: `${area}FeedbackWrong_${number}`,
    label: `Feedback when ${name} is wrong`,
    html: remarks.feedbackWrong,
    variables,
    placeholder: "Add feedback for wrong answer.",
    onInput: (feedbackWrong) => set({ feedbackWrong }),
  })}
  ${remedialConcept({
    id: `${area}Concept_${number}`,
    encodedID: remarks.remedialConcept,
    set: (remedialConcept) => set({ remedialConcept }),
  })}`;
}

/** The parts of an answer that can have feedback of their own. */
function partsOf(answers: Answers): (Partial<Remarks> & Pick<Remarks, "remedialConcept">)[] {
  if ("options" in answers) return answers.options;
  if ("blanks" in answers) return answers.blanks;
  if ("categories" in answers) return answers.categories;
  return "text" in answers ? [answers] : [];
}

/** The ids of all concepts that the answers send learners back to. */
export const remedialConceptsOf = (answers: Answers): string[] =>
  partsOf(answers)
    .map(({ remedialConcept }) => remedialConcept)
    .filter(Boolean);

export const hasWrittenFeedback = (answers: Answers): boolean =>
  partsOf(answers).some(({ feedback = "", feedbackWrong = "" }) => hasContent(feedback + feedbackWrong));

interface RemedialConcept {
  id: string;
  encodedID: string;
  set(encodedID: string): void;
}

/** The field for the concept that a learner should go back to. Only administrators see it. */
export function remedialConcept({ id, encodedID, set }: RemedialConcept) {
  const { member, pickers } = state();
  if (!member?.isAdmin) return nothing;
  if (encodedID || pickers.open === id)
    return pick.concept({ id, label: "Concept", placeholder: "Add concept", encodedID, change: set });
  const open = () => {
    update({ pickers: { ...pickers, open: id } });
    document.getElementById(id)?.focus();
  };
  return html`<button type="button" class="link-button remedial" @click=${open}>Add remedial concept</button>`;
}
