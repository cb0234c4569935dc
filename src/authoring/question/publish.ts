import type { AuthoredQuestion, QuestionVariable } from "../../assessment/authored";
import { concept } from "../../assessment/callbacks";
import type { Member } from "../../assessment/member";
import { getAvailableLanguage, type QuestionForm } from "../../assessment/questions";
import { type Call, tell } from "../../assessment/requests";
import { ae } from "../../runtime/ae";
import { log } from "../../runtime/log";
import { RequestFailure } from "../../runtime/requests/fetch-reply";
import { withChangedCredit, withCredit } from "./credits/list";
import { withChangedHint, withoutHint } from "./hints/list";
import { firstAnswers } from "./kinds/answers";
import { copy, credit, open, publish, remove, type SaveEnd, save } from "./saving/actions";
import { questionFailure } from "./saving/failures";
import { type LessonComponent, storeComponent, storeGeometry } from "./saving/objects";
import { formOf, isEmpty } from "./saving/record";
import type { Question, Variable } from "./state";
import { change, state, update } from "./store";
import { addVariable, changeVariable } from "./variables/actions";
import { withoutVariable } from "./variables/list";

interface SaveCall extends Call<Question, string> {
  /** Saves without publishing. */
  submit?: boolean;
}

interface VariableResult {
  id?: string;
  name?: string;
  isExistingVariable?: boolean;
  status: boolean;
  message?: string;
}

type ObjectCall = Call<{ question: AuthoredQuestion }, string>;

interface EmbeddedObject extends ObjectCall {
  /** Of an object that is stored already. */
  iloId?: string;
  /** Saves without publishing. */
  submit?: boolean;
}

interface CreditName {
  role: Question["credits"][number]["role"];
  name: string;
}

const question = () => state().question;

/** False when there is nothing to save. */
function report(saving: Promise<SaveEnd>, call: Call<Question, string>): boolean {
  const isNew = !question().questionId;
  saving.then((end) => {
    if (end instanceof RequestFailure) call.error?.(questionFailure(end, isNew));
    else call.success?.(question());
  });
  return !isEmpty(formOf(question(), state()));
}

/** Nobody hears of an object that couldn't be stored yet. */
function tellStored(storing: Promise<AuthoredQuestion | undefined>, call: ObjectCall): void {
  storing.then(
    (stored) => stored && call.success?.({ question: stored }),
    (failure: RequestFailure) => call.error?.(failure.message),
  );
}

/** False when nothing has come of it. */
function took(fields: Partial<Question> | null): boolean {
  if (fields) change(fields);
  return fields !== null;
}

/** The question builder's controller, `ae.controllers.qb`, for pages that frame or extend the builder. */
const qb = {
  init: () => log("initializing question builder..."),
  setMyInfo: ({ member }: { member?: Member }) => update({ member: member ?? null }),
  getMyInfo({ success }: Call<Question>): void {
    credit();
    success?.(question());
  },
  getConceptInfo: (call: Parameters<typeof concept.getConceptInfo>[0]) =>
    concept.getConceptInfo({ ...call, isPesudoNode: call.encodedID.startsWith("UGC") }),
  getQuestionlangInfo: (call: Call<Awaited<ReturnType<typeof getAvailableLanguage>>>) =>
    void tell(getAvailableLanguage(), call),

  createQuestion: (call: SaveCall = {}) => report(call.submit ? save() : publish(), call),
  saveQuestion: (call: Call<Question, string> = {}) => report(save(), call),
  getQuestionData: (questionId: string) => open(questionId),
  copyQuestion({ questionId, ...call }: { questionId?: string } & Call<{ question: { _id?: string } }> = {}) {
    void tell(
      copy(questionId).then((_id) => ({ question: { _id } })),
      call,
    );
  },
  deleteQuestion: (call: Call<void> = {}) => void tell(remove(), call),
  getCreateQuestionData(): QuestionForm | false {
    const form = formOf(question(), state());
    return !isEmpty(form) && form;
  },
  createILOObject({
    data,
    objectId,
    ...call
  }: { data: LessonComponent; objectId?: string } & ObjectCall): void {
    tellStored(storeComponent(data, objectId), call);
  },
  createEmbedILO({ iloId, submit, ...call }: EmbeddedObject = {}): void {
    tellStored(storeGeometry(iloId, submit), call);
  },

  get: (name: keyof Question) => question()[name],
  update: (name: keyof Question, value: unknown) => change({ [name]: value }),
  getData: question,
  clearResponseObject: () => change({ answers: firstAnswers[question().answers.type] }),

  async createVariable(variable: QuestionVariable, tellResult?: (result: VariableResult) => void) {
    const message = await addVariable(variable);
    const { id, name } = question().variables.at(-1) ?? {};
    tellResult?.(
      message ? { status: false, message } : { id, name, isExistingVariable: false, status: true },
    );
  },
  async updateVariable(
    variable: QuestionVariable,
    id: string,
    tellResult?: (result: VariableResult) => void,
  ) {
    const message = await changeVariable({ ...variable, id });
    const { name } = variable;
    tellResult?.(message ? { status: false, message } : { id, name, isExistingVariable: true, status: true });
  },
  removeVariable: (id: string) => took(withoutVariable(question(), id)),
  getVariableInfo: (id: string): Variable | false =>
    question().variables.find((variable) => variable.id === id) ?? false,
  getVariableData: (): QuestionVariable[] => question().variables,
  getVariableNameToIdMap: () => Object.fromEntries(question().variables.map(({ id, name }) => [name, id])),

  addHint(id: string, text: string): void {
    const { hints } = question();
    const isKnown = hints.some((hint) => hint.id === id);
    change(isKnown ? withChangedHint(question(), { id, text }) : { hints: [...hints, { id, text }] });
  },
  removeHint: (id: string) => change(withoutHint(question(), id)),
  getHint: (id: string): string | false => question().hints.find((hint) => hint.id === id)?.text ?? false,

  addCredit(role: CreditName["role"], name: string): boolean {
    const credits = withCredit(question().credits, { role, name });
    return took(credits && { credits });
  },
  updateCredit(before: CreditName, after: CreditName): boolean {
    const credits = withChangedCredit(question().credits, before, after);
    return took(credits && { credits });
  },
  removeCredit(role: CreditName["role"], name: string): boolean {
    const { credits } = question();
    const place = credits.findIndex((credit) => credit.role === role && credit.name === name);
    return took(place < 0 ? null : { credits: credits.filter((_, at) => at !== place) });
  },
};

export function publishQuestionBuilder(): void {
  ae.controllers.qb = qb;
  qb.init();
}

declare module "../../runtime/ae" {
  interface Controllers {
    qb?: typeof qb;
  }
}
