import type { AuthoredQuestion, QuestionContent, QuestionVariable } from "../../../assessment/authored";
import { getQuestionData, type QuestionForm } from "../../../assessment/authored/questions";
import { html } from "../../../platform/markup";
import { pictureAddress } from "../../../platform/markup/service-actions";
import { gradeName } from "../../pickers/grades";
import { writtenText } from "../../rich-text";
import { agree } from "../../versions/agree";
import { takeWhatWasDrawn } from "../kinds/geometry/taking";
import { reloadGeometryTool } from "../kinds/geometry/tool";
import { pick } from "../metadata/picker";
import { newQuestion, type Question } from "../state";
import { state, update } from "../store";
import { formOf, MARKER, withRecord } from "./record";

/** Fields of the request that only make sense together, and those of the question that they come from. */
interface Part {
  what: string;
  fields: string[];
  from: (keyof Question)[];
  /** What a version says, where the service gets codes for it. */
  words?(question: Question): string[];
}

const texts: Part = {
  what: "question or its answers",
  fields: ["questionTypeName", "questionData", "policies", "previewImageUrl"],
  from: ["answers", "stem", "solution", "hasFeedback"],
};
const hints: Part = { what: "hints", fields: ["hints"], from: ["hints"] };
const variables: Part = {
  what: "variables",
  fields: ["generative", "questionVariables"],
  from: ["variables", "variableCount"],
};
/** Texts name the variables, and change with them when one is renamed or removed. */
const textsWithVariables: Part = {
  what: "question with its variables",
  fields: [texts, hints, variables].flatMap(({ fields }) => fields),
  from: [texts, hints, variables].flatMap(({ from }) => from),
};

const details: Part[] = [
  { what: "difficulty", fields: ["level"], from: ["questionLevel"] },
  { what: "credits", fields: ["credits"], from: ["credits"] },
  { what: "license", fields: ["license"], from: ["license"] },
  { what: "search terms", fields: ["searchTerms"], from: ["searchTerms"] },
  {
    what: "grades",
    fields: ["grades"],
    from: ["grades"],
    words: ({ grades }) => grades.map(gradeName),
  },
  {
    what: "standards",
    fields: ["standards"],
    from: ["standards"],
    words: ({ standards }) => standards.map((id) => state().pickers.titles[id] ?? id),
  },
  {
    what: "concepts",
    fields: ["encodedIDs", "collectionHandles"],
    from: ["concepts", "collectionHandles"],
    words: ({ concepts }) => concepts.map(({ encodedID, title }) => title ?? encodedID),
  },
  { what: "source", fields: ["source"], from: ["source"] },
  { what: "language", fields: ["languageCode"], from: ["languageCode"] },
  { what: "diagnostic", fields: ["diagnostic"], from: ["diagnostic"] },
  { what: "resources", fields: ["pSet"], from: ["pSet"] },
  { what: "simulations", fields: ["simIDs"], from: ["simIDs"] },
];

interface Meeting {
  /** Raises a `RequestFailure` unless the author is still the one who is signed in. */
  checkMember(): Promise<void>;
  /** Whether the page still wants to know. */
  isWanted(): boolean;
}

interface News {
  now: Question;
  taken: Part[];
  disputed: Part[];
}

/**
 * What the page is to take over of the question as the service has it now. Where its author has changed the same here,
 * they choose.
 */
export async function newsOf(questionId: string, { checkMember, isWanted }: Meeting): Promise<News> {
  const { stored, taken, disputed } = await agree({
    checkMember,
    read: async () => (await getQuestionData(questionId)).question,
    compare(record) {
      // Otherwise the other version would replace what its author is drawing.
      takeWhatWasDrawn();
      const sides = sidesOf(record);
      return isWanted() ? sides : { ...sides, parts: [] };
    },
  });
  return { now: asStored(stored), taken, disputed };
}

const asStored = (record: AuthoredQuestion): Question =>
  withRecord(state().saving.given ?? newQuestion, record);

function sidesOf(record: AuthoredQuestion) {
  const { question, saving } = state();
  const now = asStored(record);
  const form = (version: Question) => withoutTimes(formOf(version, state()));
  const versions = {
    given: form(saving.given ?? now),
    now: form(now),
    here: form(question),
    untouched: withoutTimes(saving.untouched ?? {}),
    unheard: saving.unheard.map(withoutTimes),
  };
  return {
    parts: [...(needsItsVariables(versions) ? [textsWithVariables] : [texts, hints, variables]), ...details],
    versions,
    async draw(part: Part) {
      const { words, fields } = part;
      if (fields.includes("standards")) await pick.nameStandards(now.standards);
      if (words) {
        const [here, there] = [words(question), words(now)];
        return { here: lines(without(here, there)), there: lines(without(there, here)) };
      }
      return {
        here: difference(part, versions.here, versions.now, question),
        there: difference(part, versions.now, versions.here, now),
      };
    },
  };
}

/**
 * Whether texts may use variables that the other version lacks: when a known one is gone, or when both versions have
 * changed them. New variables alone do no harm.
 */
function needsItsVariables({ given, now, here }: Record<"given" | "now" | "here", QuestionForm>): boolean {
  const namesIn = ({ questionVariables = "[]" }: QuestionForm): string[] =>
    JSON.parse(questionVariables).map(({ name }: QuestionVariable) => name);
  const [there, these] = [namesIn(now), namesIn(here)];
  const isGone = namesIn(given).some((name) => !there.includes(name) || !these.includes(name));
  const isChanged = (form: QuestionForm) => form.questionVariables !== given.questionVariables;
  return isGone || (isChanged(now) && isChanged(here));
}

/** Leaves out when somebody worked on the question: another time alone is no change. */
const withoutTimes = (form: QuestionForm): QuestionForm => ({
  ...form,
  credits: String(form.credits ?? "").replace(/:\d+-\d+-\d+ \d+:\d+:\d+[+-]\d\d:\d\d(?=;|$)/g, ""),
});

/** Brings the page up to date with them. */
export function takeOver({ now, taken, disputed }: News): void {
  const { question, saving } = state();
  const whole = formOf(now, state());
  const stored = Object.fromEntries(
    [...taken, ...disputed].flatMap(({ fields }) => fields.map((name) => [name, whole[name]])),
  );
  const fields = Object.fromEntries(taken.flatMap(({ from }) => from.map((name) => [name, now[name]])));
  const { draft, isPublic, createdOn, updatedOn } = now;
  const news = { ...fields, draft, isPublic, createdOn, updatedOn };
  const isNew = Object.entries(news).some(([name, value]) => question[name as keyof Question] !== value);
  update({
    // Keeps the same object where nothing is new, since another one would count as a change.
    question: isNew ? { ...question, ...news } : question,
    saving: {
      ...saving,
      given: now,
      givenAt: Date.now(),
      stored: { ...saving.stored, ...stored },
      untouched: { ...saving.untouched, ...stored },
    },
  });
  // The page shows standards by their names alone.
  if ("standards" in fields) void pick.nameStandards(now.standards);
  if ("answers" in fields && now.answers.type === "geometry-interactive") reloadGeometryTool(now.questionId);
}

/** What this version says and the other doesn't. */
const difference = ({ fields }: Part, form: QuestionForm, other: QuestionForm, { variables }: Question) =>
  fields.flatMap((name) => {
    const pieces = without(piecesOf(name, form[name]), piecesOf(name, other[name]));
    if (name === "previewImageUrl") return lines(pieces.map(figure));
    return lines(HTML.has(name) ? pieces.map((piece) => writtenText(piece, variables)) : pieces);
  });

const figure = (address: string) => html`<img src=${pictureAddress(address)} alt="The figure" />`;

const without = (pieces: string[], others: string[]) => pieces.filter((piece) => !others.includes(piece));
const lines = (pieces: unknown[]) => pieces.map((piece) => html`<div>${piece}</div>`);

const HTML = new Set(["questionData", "hints"]);

function piecesOf(name: string, value: unknown): string[] {
  if (!value || typeof value !== "string") return [];
  if (name === "hints") return JSON.parse(value);
  if (name === "questionVariables")
    return JSON.parse(value).map(({ name, rules }: QuestionVariable) => `$${name}$ ${rules}`);
  if (name === "questionData") return piecesOfContent(JSON.parse(value));
  return name === "policies" ? [] : [value];
}

function piecesOfContent({ stem, responseObjects = [], solution = "" }: QuestionContent): string[] {
  const answers = responseObjects.flatMap((answer) => [
    answer.displayText ?? "",
    ...(answer.variations ?? []),
    answer.feedback ?? "",
    answer.feedbackWrong ?? "",
  ]);
  return [(stem?.displayText ?? "").replaceAll(MARKER, "…"), ...answers, solution].filter(Boolean);
}
