import type { AuthoredQuestion } from "../../assessment/authored";
import type { QuestionForm } from "../../assessment/authored/questions";
import { storeForm } from "../../content/pictures";
import { inert } from "../../platform/markup";
import { ae } from "../../runtime/ae";
import { chooseObject, keepObject } from "./geometry/actions";
import { isQuestionType, type QuestionType } from "./kinds/answers";
import { reloadGeometryTool } from "./kinds/geometry/tool";
import { openQuestion } from "./opening/opening";
import { setType } from "./page/type-choice";
import { save } from "./saving/actions";
import { formOf } from "./saving/record";
import { emptied } from "./saving/stated";
import type { Concept } from "./state";
import { change, state, update } from "./store";

type CollectionInfo = Pick<Concept, "collectionHandle" | "collectionCreatorID" | "absoluteHandle"> & {
  id?: string;
};

/** The value of a field as it would be sent to the service. */
const sent = (name: keyof QuestionForm) => formOf(state().question, state())[name] ?? "";

/** The question builder's page, `ae.views.qb`, for the pages that it frames. */
const qb = {
  init: openQuestion,
  render: {
    question: () => update({}),
    updatedData: () => update({}),
    answerModal(type: QuestionType): void {
      if (isQuestionType(type)) setType(type);
    },
    policies(policies: AuthoredQuestion["policies"] = []): void {
      const { answers } = state().question;
      const shuffles = policies.findLast(({ name }) => name === "shuffle_options")?.value;
      if ("isShuffled" in answers)
        change({ answers: { ...answers, isShuffled: String(shuffles) === "true" } });
    },
    error: (error: string) => update({ error }),
    copyButton: () => update({}),
  },
  /** Shows the question as the service has it. */
  reset(): void {
    const { given } = state().saving;
    change(given ?? emptied(state().question));
  },
  /** Draws the page again, which also counts anew what the question lacks. */
  updateCompletionObject: () => update({}),
  showGeometryModal: chooseObject,
  /** Has the geometry tool load a question that has come from the service. */
  editGeoQuesion({ question }: { question: AuthoredQuestion }): void {
    if (question.questionType?.name === "geometry-interactive") reloadGeometryTool(question._id);
  },
  /** Keeps what stands in the geometry tool as a draft. */
  updateEmbedILO(): void {
    void (state().question.answers.type === "geometry-interactive" ? save() : keepObject(true));
  },
  /** For the geometry tool: stores a preview image, and tells its address; none when that failed. */
  saveILOImage(form: FormData, tell: (address?: string) => void): null {
    storeForm(form).then(tell, () => tell());
    return null;
  },
  getParam() {
    const {
      encodedIDs: _,
      isInLesson: _in,
      isNewInLesson: _new,
      type,
      impersonateMemberID,
      encodedID,
      ...others
    } = state().place;
    const { open, objectId, editorId } = state().objects;
    return {
      ...others,
      encodedId: encodedID,
      qType: type,
      impersonateMemberId: impersonateMemberID,
      iloEmbed: open === "iloEditor",
      iloId: objectId,
      editorId,
    };
  },
  /** Where the concepts stand; undefined when that is in no collection. */
  getCollectionInfo(): CollectionInfo[] | undefined {
    const { question, place } = state();
    if (question.concepts.some(({ collectionHandle }) => collectionHandle))
      return question.concepts.map(
        ({ encodedID: id, collectionHandle, collectionCreatorID, absoluteHandle }) => ({
          id,
          collectionHandle,
          collectionCreatorID,
          absoluteHandle,
        }),
      );
    const { collectionHandle, collectionCreatorID, absoluteHandle } = place;
    return collectionHandle ? [{ collectionHandle, collectionCreatorID, absoluteHandle }] : undefined;
  },
  /** The text without markup, except where the markup itself counts as content, such as a picture or a list. */
  getEditorContent: (text: string): string =>
    /<(audio|video|img|object|embed|iframe|li|table|blockquote|hr|span|div)/.test(text)
      ? text
      : (inert(text).textContent ?? ""),
  getPolicyValue(name: string): boolean | "" {
    const { answers } = state().question;
    return name === "shuffle_options" && "isShuffled" in answers ? answers.isShuffled : "";
  },
  getQuestionStem: () => state().question.stem,
  getSolution: () => state().question.solution,
  getResponseObjects: (type: QuestionType) =>
    isQuestionType(type) ? (JSON.parse(String(sent("questionData"))).responseObjects ?? null) : null,
  getLevel: () => state().question.questionLevel,
  getLicense: () => state().question.license,
  getDiagnostic: () => state().question.diagnostic,
  getSearchTerms: () => sent("searchTerms"),
  getSource: () => sent("source"),
  getLanguageCode: () => sent("languageCode"),
  getAssociatedModalities: () => sent("pSet"),
  getCollections: () => sent("collectionHandles"),
  getSims: () => sent("simIDs"),
  getGrades: () => sent("grades"),
  getStandards: () => sent("standards"),
  getConcepts: () => sent("encodedIDs"),
  /** Leaves out the collection, which follows the name in brackets. */
  getConceptNames: () => state().question.concepts.map(({ title = "" }) => title.replace(/ \(.*$/s, "")),
};

export function publishQuestionView(): void {
  ae.views.qb = qb;
}

declare module "../../runtime/ae" {
  interface Views {
    qb?: typeof qb;
  }
}
