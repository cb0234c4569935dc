import { html, nothing } from "../../../platform/markup";
import { richText } from "../../rich-text";
import { pick } from "../picker";
import type { BuilderState } from "../state";
import { state, update } from "../store";

/** What a learner gets to read after an answer, and where to go back to. */
export interface Remarks {
  feedback: string;
  feedbackWrong: string;
  remedialConcept: string;
}

interface RemarksField {
  /** Of the answer, or the box of answers: the editors are called by it and by the number. */
  area: "shortAnswer" | "dragDrop";
  number: number;
  /** What they are about, for screen readers. */
  name: string;
  remarks: Remarks;
  set(fields: Partial<Remarks>): void;
}

/** Shows while the question has feedback. */
export function remarksView({ area, number, name, remarks, set }: RemarksField, state: BuilderState) {
  const { hasFeedback, variables } = state.question;
  if (!hasFeedback) return nothing;
  return html`${richText({
    id: `${area}Feedback_${number}`,
    label: `Feedback when ${name} is right`,
    html: remarks.feedback,
    variables,
    placeholder: "Add feedback for correct answer.",
    onInput: (feedback) => set({ feedback }),
  })}
  ${richText({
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

interface RemedialConcept {
  id: string;
  encodedID: string;
  set(encodedID: string): void;
}

/** The concept that a learner should go back to. Administrators choose it. */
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
