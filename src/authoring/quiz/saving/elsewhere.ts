import type { AuthoredTest } from "../../../assessment/authored";
import { getQuiz, type QuizForm } from "../../../assessment/authored/quizzes";
import { agree } from "../../versions/agree";
import { newQuiz, type Quiz, testSaveData, withStored, withStoredSets } from "../quiz";
import { compareSets } from "../sets/compare";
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
  /** What a version of the quiz says. Without it, the sets are compared. */
  words?(quiz: Quiz): unknown;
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
  { what: "question sets", fields: ["items"], settings: [] },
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
 * changed the same, its author chooses.
 */
export async function withNews(quiz: Quiz, checkMember: () => Promise<void>): Promise<Quiz> {
  const { stored, taken } = await agree({
    checkMember,
    read: async () => (await getQuiz(quiz.testId)).test,
    compare(test) {
      const now = withStored(newQuiz, test);
      const before = given ?? now;
      return {
        parts,
        versions: {
          given: formOf(before),
          now: formOf(now),
          here: formOf(quiz),
          untouched: formOf(before),
          unheard,
        },
        draw: ({ words }: Part) =>
          words ? { here: words(quiz), there: words(now) } : compareSets(quiz, now),
      };
    },
  });
  const now = withStored(newQuiz, stored);
  given = now;
  return taken.length > 0 ? takeOver(quiz, stored, now, taken) : quiz;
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
