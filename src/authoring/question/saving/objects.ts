import type { AuthoredQuestion, QuestionContent } from "../../../assessment/authored";
import { addQuestion, type QuestionForm, updateQuestion } from "../../../assessment/authored/questions";
import { draw, html } from "../../../platform/markup";
import { closeModal, openModal } from "../../../platform/windows/modal";
import { geometryTool } from "../kinds/geometry/tool";
import { state } from "../store";
import { checkMember } from "./actions";
import { variableFields } from "./record";

/** A component of an interactive lesson, as the page that holds the lesson gives it. */
export interface LessonComponent {
  component: QuestionContent;
  info: { title: string; imgUrl?: string; tags?: unknown };
}

/** Stores a lesson's component as a question of its own, or replaces the stored one that has the id. */
export const storeComponent = (
  { component, info }: LessonComponent,
  questionId?: string,
): Promise<AuthoredQuestion> =>
  store(questionId, {
    questionTypeName: "ilo-component",
    questionData: JSON.stringify({ ...component, stem: { displayText: info.title } }),
    previewImageUrl: info.imgUrl,
    searchTerms: info.tags,
  });

/** Stores the object in the geometry tool, to be put into a text. Only a draft may lack a picture. */
export async function storeGeometry(
  questionId?: string,
  isDraft = false,
): Promise<AuthoredQuestion | undefined> {
  const object = geometryTool()?.geometry?.Util.save();
  if (!object) return undefined;
  if (!object.previewImageUrl && !isDraft) {
    askForThumbnail();
    return undefined;
  }
  return store(questionId, {
    questionTypeName: "geometry-interactive",
    questionData: JSON.stringify(object),
    previewImageUrl: object.previewImageUrl,
    submit: !isDraft,
  });
}

async function store(questionId: string | undefined, fields: QuestionForm): Promise<AuthoredQuestion> {
  await checkMember();
  const { question, encodedID, impersonateMemberID } = state();
  const whole = { ...fields, ...variableFields(question.variables) };
  if (questionId) return (await updateQuestion(questionId, { ...whole, questionId })).question;
  const place = {
    ...(encodedID && { encodedIDs: encodedID }),
    ...(impersonateMemberID && { impersonateMemberID }),
  };
  return (await addQuestion({ ...whole, ...place })).question;
}

/** An object without a picture can't be found again. */
export function askForThumbnail(): void {
  const modal = document.createElement("div");
  modal.id = "emptyThumbnail";
  modal.className = "reveal-modal small";
  draw(
    html`<h2>Please upload thumbnail image for the Vimbo.</h2>
      <button type="button" class="button" data-way-back @click=${() => closeModal(modal)}>Ok</button>`,
    modal,
  );
  modal.addEventListener("closed", () => modal.remove());
  document.body.append(modal);
  openModal(modal);
}
