import type { AuthoredQuestion, QuestionVariable } from "../../assessment/authored";
import { getAvailableLanguage, type QuestionForm } from "../../assessment/authored/questions";
import { replaceVariables } from "../../assessment/authored/variables";
import { concept } from "../../assessment/callbacks";
import { askForMember, type Member } from "../../assessment/member";
import { type Call, type Failure, type Refusal, tell } from "../../assessment/requests";
import { outcomeOf } from "../../components/outcome";
import { ae } from "../../runtime/ae";
import { log } from "../../runtime/log";
import { RequestFailure } from "../../runtime/requests/fetch-reply";
import { hasContent } from "../rich-text";
import { withChangedCredit, withCredit } from "./credits/list";
import { storeObject } from "./geometry/actions";
import { withChangedHint, withoutHint } from "./hints/list";
import { firstAnswers } from "./kinds/answers";
import { REQUIRED } from "./kinds/complaint";
import { reloadGeometryTool } from "./kinds/geometry/tool";
import { lasting, putOff } from "./opening/early";
import { nameChosen } from "./opening/names";
import { copy, credit, open, publish, remove, type SaveEnd, save } from "./saving/actions";
import { complaintsAbout } from "./saving/checks";
import { questionFailure } from "./saving/failures";
import { type LessonComponent, storeComponent } from "./saving/objects";
import { formOf, isEmpty } from "./saving/record";
import { emptied, type StatedQuestion, statedQuestion, withStated } from "./saving/stated";
import type { Question, Variable } from "./state";
import { change, state, update } from "./store";
import { addVariable, changeVariable } from "./variables/actions";
import { isTaken, withoutVariable } from "./variables/list";

interface SaveCall extends Call<StatedQuestion, string> {
  /** Saves without publishing. */
  submit?: boolean;
}

interface Reply {
  question: Pick<AuthoredQuestion, "_id"> & Partial<AuthoredQuestion>;
}

interface AutosaveCall extends Call<Reply, Failure> {
  /** Called after either of the others. */
  complete?(end: Reply | Failure): void;
}

/** When there is no question to act on, `error` is called without a refusal. */
type QuestionCall<Payload> = Call<Payload, Refusal | undefined>;

interface VariableResult {
  id?: string;
  name?: string;
  isExistingVariable?: boolean;
  status: boolean;
  message?: string;
}

type VariableListener = (result: VariableResult, reply?: Reply) => void;

type ObjectCall = Call<{ question: AuthoredQuestion }, string>;

interface EmbeddedObject extends ObjectCall {
  /** The id of an object that is stored already; unless named, of the one that is open. */
  iloId?: string;
  /** Saves without publishing. */
  submit?: boolean;
}

interface CreditName {
  role: Question["credits"][number]["role"];
  name: string;
}

const question = () => state().question;
const stated = () => statedQuestion(state());

/** The service's last reply about the question. */
const lastReply = (): Reply => ({ question: state().saving.reply ?? { _id: question().questionId } });

/** False when there is nothing to save. Then `tell` isn't called. */
function report(saving: Promise<SaveEnd>, tell: (failure: RequestFailure | null) => void): boolean {
  const isSent = !isEmpty(formOf(question(), state()));
  if (isSent) saving.then((end) => tell(failureOf(end)));
  return isSent;
}

function failureOf(end: SaveEnd): RequestFailure | null {
  if (end === "incomplete")
    return new RequestFailure(complaintsAbout(state())[0]?.message ?? REQUIRED, "refused");
  return end instanceof RequestFailure ? end : null;
}

/** Calls neither function while the object can't be stored yet. */
function tellStored(storing: Promise<AuthoredQuestion | undefined>, call: ObjectCall): void {
  storing.then(
    (stored) => stored && call.success?.({ question: stored }),
    (failure: RequestFailure) => call.error?.(failure.message),
  );
}

/** False when another variable has the name. */
function keepVariable(
  save: typeof changeVariable,
  variable: Variable,
  tellResult?: VariableListener,
): false | undefined {
  const { id, name } = variable;
  const isNameTaken = isTaken(question(), variable);
  void save(variable).then((message) => {
    if (message) tellResult?.({ status: false, message });
    else tellResult?.({ id, name, isExistingVariable: save === changeVariable, status: true }, lastReply());
  });
  return isNameTaken ? false : undefined;
}

function refuse({ error }: QuestionCall<never>): false {
  error?.(undefined);
  return false;
}

/** Whether there was anything to change. */
function took(fields: Partial<Question> | null): boolean {
  if (fields) change(fields);
  return fields !== null;
}

/** The question builder's controller, `ae.controllers.qb`, for pages that frame or extend the builder. */
const qb = {
  init: () => log("initializing question builder..."),
  setMyInfo: ({ member }: { member?: Member }) => update({ member: member ?? null }),
  getMyInfo(call: Call<StatedQuestion> = {}): void {
    const { member } = state();
    const take = (member: Member | null, refusal: Refusal = {}) =>
      member ? qb.getMyInfoSuccess({ member }, call) : call.error?.(refusal);
    if (member) take(member);
    else
      askForMember(
        (found, { response }) => take(found, response),
        () => take(null),
      );
  },
  getMyInfoSuccess(info: { member?: Member }, { success }: Call<StatedQuestion> = {}): void {
    qb.setMyInfo(info);
    credit();
    success?.(stated());
  },
  getConceptInfo: (call: Parameters<typeof concept.getConceptInfo>[0]) =>
    concept.getConceptInfo({ ...call, isPesudoNode: call.encodedID.startsWith("UGC") }),
  getQuestionlangInfo: (call: Call<Awaited<ReturnType<typeof getAvailableLanguage>>> = {}) =>
    void tell(getAvailableLanguage(), call),

  createQuestion(call: SaveCall = {}): boolean {
    const isNew = !question().questionId;
    return report(call.submit ? save() : publish(), (failure) => {
      if (failure) call.error?.(questionFailure(failure, isNew));
      else call.success?.(stated());
    });
  },
  /** Saves all changes at once, whichever field is named. */
  saveQuestion(call: AutosaveCall = {}): boolean {
    return report(save(), (failure) => {
      if (failure) {
        const { status, message } = failure;
        const reply = { ...(status && { responseHeader: { status } }), response: { message } };
        call.error?.(reply);
        call.complete?.(reply);
      } else {
        call.success?.(lastReply());
        call.complete?.(lastReply());
      }
    });
  },
  /** Shows a stored question in place of the present one. */
  getQuestionData(questionId: string): void {
    void outcomeOf(open(questionId)).then((end) => {
      if ("failure" in end) {
        update({ error: end.failure.message });
        return;
      }
      nameChosen();
      // Otherwise it would keep the object of the question before, and save that in this one.
      if (question().answers.type === "geometry-interactive") reloadGeometryTool(questionId);
    });
  },
  copyQuestion({
    questionId = question().questionId,
    ...call
  }: { questionId?: string } & QuestionCall<{ question: { _id?: string } }> = {}): false | undefined {
    if (!questionId) return refuse(call);
    void outcomeOf(copy(questionId)).then((end) => {
      if ("payload" in end) call.success?.({ question: { _id: end.payload } });
      else call.error?.({ message: end.failure.message });
    });
    return undefined;
  },
  deleteQuestion(call: QuestionCall<unknown> = {}): false | undefined {
    if (!question().questionId) return refuse(call);
    void outcomeOf(remove()).then((end) => {
      if ("payload" in end) call.success?.({});
      else call.error?.({ message: end.failure.message });
    });
    return undefined;
  },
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
    tellStored(storeObject(submit, iloId), call);
  },

  get: <Name extends keyof StatedQuestion>(name: Name): StatedQuestion[Name] => stated()[name],
  update: lasting(<Name extends keyof StatedQuestion>(name: Name, value: StatedQuestion[Name]): void => {
    if (name === "newRev") update({ saving: { ...state().saving, newRev: Boolean(value) } });
    else change(withStated(question(), name, value));
    nameChosen();
  }),
  /** With "isReset", a question that was never stored loses what was written. */
  getData(isReset = false): StatedQuestion {
    if (isReset && !question().questionId) change(emptied(question()));
    return stated();
  },
  clearResponseObject: () => change({ answers: firstAnswers[question().answers.type] }),

  createVariable(variable: QuestionVariable, tellResult?: VariableListener): false | undefined {
    if (putOff(() => qb.createVariable(variable, tellResult))) return undefined;
    const id = `variable_${question().variableCount}`;
    return keepVariable(addVariable, { ...variable, id }, tellResult);
  },
  /** Adds the variable when there is none with the id. */
  updateVariable(variable: QuestionVariable, id: string, tellResult?: VariableListener): false | undefined {
    if (putOff(() => qb.updateVariable(variable, id, tellResult))) return undefined;
    if (!stated().variable[id]) return qb.createVariable(variable, tellResult);
    return keepVariable(changeVariable, { ...variable, id }, tellResult);
  },
  removeVariable: (id: string) => took(withoutVariable(question(), id)),
  /** Removes a variable from the hints only, even after the variable itself was deleted. */
  removeVariableFromHints(name: string): void {
    const without = (text: string) =>
      replaceVariables(
        text,
        [name],
        () => "",
        () => `$${name}$`,
      );
    const hints = question().hints.map((hint) => ({ ...hint, text: without(hint.text) }));
    change({ hints: hints.filter(({ text }) => hasContent(text)) });
  },
  getVariableInfo: (id: string) => stated().variable[id] ?? false,
  getVariableData: () => Object.values(stated().variable),
  /** Variables have no value before a learner gets them. */
  getVariableMap: () => Object.fromEntries(question().variables.map(({ name }) => [name, undefined])),
  getVariableNameToIdMap: () => Object.fromEntries(question().variables.map(({ id, name }) => [name, id])),

  addHint: lasting((id: string, text: string): void => {
    const { hints } = question();
    const isKnown = hints.some((hint) => hint.id === id);
    change(isKnown ? withChangedHint(question(), { id, text }) : { hints: [...hints, { id, text }] });
  }),
  removeHint: lasting((id: string) => change(withoutHint(question(), id))),
  getHint: (id: string): string | false => question().hints.find((hint) => hint.id === id)?.text ?? false,

  addCredit: lasting((role: CreditName["role"], name: string): boolean => {
    const credits = withCredit(question().credits, { role, name });
    return took(credits && { credits });
  }),
  updateCredit: lasting((before: CreditName, after: CreditName): boolean => {
    const credits = withChangedCredit(question().credits, before, after);
    return took(credits && { credits });
  }),
  removeCredit: lasting((role: CreditName["role"], name: string): boolean => {
    const { credits } = question();
    const place = credits.findIndex((credit) => credit.role === role && credit.name === name);
    return took(place < 0 ? null : { credits: credits.filter((_, at) => at !== place) });
  }),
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
