import type { AuthoredTest } from "../../../assessment/authored";
import { getQuiz, type QuizForm } from "../../../assessment/quizzes";
import { html } from "../../../platform/markup";
import { RequestFailure } from "../../../runtime/requests/fetch-reply";
import { chooseVersion, undecided } from "../../versions/choose";
import { changedElsewhere } from "../../versions/compare";
import { newQuiz, type Quiz, testSaveData, withStored, withStoredSets } from "../quiz";
import { shownSet } from "../sets/state";
import { type Settings, settingsOf, withSettings } from "../settings/state";
import { state, update } from "../store";

/** The quiz as the service gave it last: another page or device may have stored it since. */
let given: Quiz | null = null;
/** What was sent since without a reply. It may have arrived. */
let unheard: Form[] = [];

export function keepGiven(quiz: Quiz): void {
  given = quiz;
  unheard = [];
}

export const keepUnheard = (quiz: Quiz): void => void unheard.push(formOf(quiz));

type Form = Record<string, unknown>;

/** The fields that an author can change, with each policy as a field of its own. */
function formOf(quiz: Quiz): Form {
  const { title, description, items }: QuizForm = testSaveData(quiz);
  return { title, description, items, ...withSettings(quiz, settingsOf(quiz)).policies };
}

interface Part {
  what: string;
  fields: string[];
  /** The fields of the settings form that belong to this part. Sets aren't among the settings. */
  settings: (keyof Settings)[];
  words(quiz: Quiz): unknown;
}

const limit = (value: unknown, unit = "") => (Number(value) ? `${value}${unit}` : "No limit");
const onOrOff = (value: unknown) => (String(value) === "true" ? "On" : "Off");

const parts: Part[] = [
  { what: "title", fields: ["title"], settings: ["title"], words: ({ testTitle }) => testTitle },
  {
    what: "description",
    fields: ["description"],
    settings: ["description"],
    words: ({ description }) => description,
  },
  {
    what: "question sets",
    fields: ["items"],
    settings: [],
    words: ({ itemsInput }) =>
      itemsInput
        .map(shownSet)
        .map(({ title, encodedID, count }) => html`<div>${title || encodedID}: ${count}</div>`),
  },
  {
    what: "time limit",
    fields: ["timelimit"],
    settings: ["timeLimit", "timeLimitUnit"],
    words: ({ policies }) => limit(Number(policies.timelimit) / 60, " min"),
  },
  {
    what: "number of attempts",
    fields: ["noofattempts"],
    settings: ["noAttempts"],
    words: ({ policies }) => limit(policies.noofattempts),
  },
  {
    what: "order of questions",
    fields: ["shuffle"],
    settings: ["shuffle"],
    words: ({ policies }) => `Shuffle Questions: ${onOrOff(policies.shuffle)}`,
  },
  {
    what: "solutions",
    fields: ["enable_solution"],
    settings: ["solution"],
    words: ({ policies }) => onOrOff(policies.enable_solution),
  },
  {
    what: "hints",
    fields: ["show_hints"],
    settings: ["show_hints"],
    words: ({ policies }) => onOrOff(policies.show_hints),
  },
];

/**
 * The quiz that is about to be stored, together with what was stored from another page or device. Where both have
 * changed the same, its author chooses; until then, a `RequestFailure` keeps either version from being lost.
 */
export async function withNews(quiz: Quiz): Promise<Quiz> {
  const { test } = await getQuiz(quiz.testId);
  const now = withStored(newQuiz, test);
  const before = given ?? now;
  const { taken, disputed } = changedElsewhere(parts, {
    given: formOf(before),
    now: formOf(now),
    here: formOf(quiz),
    untouched: formOf(before),
    unheard,
  });
  for (const part of disputed) {
    const { what, words } = part;
    const version = await chooseVersion({ what, here: words(quiz), there: words(now) });
    if (!version) throw new RequestFailure(undecided(what), "refused");
    if (version === "there") taken.push(part);
  }
  given = now;
  return taken.length > 0 ? takeOver(quiz, test, now, taken) : quiz;
}

function takeOver(quiz: Quiz, test: AuthoredTest, now: Quiz, taken: Part[]): Quiz {
  const stored = settingsOf(now);
  const fields = taken.flatMap((part) => part.settings.map((name) => [name, stored[name]]));
  const settings: Settings = { ...state().settings, ...Object.fromEntries(fields) };
  const hasSets = taken.some((part) => part.fields.includes("items"));
  const merged = withSettings(hasSets ? withStoredSets(quiz, test) : quiz, settings);
  update({ settings, quiz: merged, ...(hasSets && { sets: now.itemsInput.map(shownSet) }) });
  return merged;
}

/** Whether another page or device has stored something new of the quiz. */
export function isNews(now: Quiz): boolean {
  if (!given) return false;
  const [before, after] = [formOf(given), formOf(now)];
  return parts.some(({ fields }) => fields.some((name) => before[name] !== after[name]));
}
