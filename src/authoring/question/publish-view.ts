import type { AuthoredQuestion } from "../../assessment/authored";
import type { QuestionForm } from "../../assessment/questions";
import { storeForm } from "../../content/pictures";
import { ae } from "../../runtime/ae";
import { chooseObject, keepObject } from "./geometry/actions";
import { isQuestionType, type QuestionType } from "./kinds/answers";
import { openQuestion } from "./opening/opening";
import { setType } from "./page/type-choice";
import { save } from "./saving/actions";
import { formOf } from "./saving/record";
import { change, state, update } from "./store";

/** What the service would get in this field. */
const sent = (name: keyof QuestionForm) => formOf(state().question, state())[name] ?? "";

/** The question builder's page, `ae.views.qb`, for the pages that it frames. */
const qb = {
  init: openQuestion,
  render: {
    question: () => update({}),
    updatedData: () => update({}),
    answerModal: (type: QuestionType) => setType(type),
    policies(policies: AuthoredQuestion["policies"] = []): void {
      const { answers } = state().question;
      const shuffles = policies.findLast(({ name }) => name === "shuffle_options")?.value;
      if ("isShuffled" in answers)
        change({ answers: { ...answers, isShuffled: String(shuffles) === "true" } });
    },
    error: (error: string) => update({ error }),
  },
  showGeometryModal: chooseObject,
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
    return { ...others, encodedId: encodedID, qType: type, impersonateMemberId: impersonateMemberID };
  },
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
  getConceptNames: () => state().question.concepts.map(({ title = "" }) => title),
};

export function publishQuestionView(): void {
  ae.views.qb = qb;
}

declare module "../../runtime/ae" {
  interface Views {
    qb?: typeof qb;
  }
}
