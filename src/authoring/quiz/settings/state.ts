import { newQuiz, type Quiz } from "../quiz";

/** What the form holds, as it is typed and chosen. */
export interface Settings {
  title: string;
  description: string;
  /** 0 sets no limit. */
  noAttempts: number;
  /** Minutes as they are typed, or "unlimited". */
  timeLimit: string;
  timeLimitUnit: "minute" | "unlimited";
  shuffle: boolean;
  /** Keeps the author's choice, even while a time limit rules solutions out. */
  solution: boolean;
  show_hints: boolean;
}

export const firstSettings: Settings = {
  title: "",
  description: "",
  noAttempts: 0,
  timeLimit: "unlimited",
  timeLimitUnit: "unlimited",
  shuffle: false,
  solution: false,
  show_hints: true,
};

export const ATTEMPTS = [0, 1, 2, 5, 10, 15, 20];

export function settingsOf({ testTitle, description, policies }: Quiz): Settings {
  const seconds = Number(policies.timelimit) || 0;
  return {
    title: testTitle,
    description,
    noAttempts: Number(policies.noofattempts) || 0,
    timeLimit: seconds ? String(Math.round(seconds / 6) / 10) : "unlimited",
    timeLimitUnit: seconds ? "minute" : "unlimited",
    shuffle: isOn(policies.shuffle),
    solution: isOn(policies.enable_solution),
    show_hints: isOn(policies.show_hints),
  };
}

/** Some quizzes hold their switches as texts. */
const isOn = (value: unknown) => value === true || value === "true" || value === 1;

export function withSettings(quiz: Quiz, settings: Settings): Quiz {
  return {
    ...quiz,
    testTitle: settings.title,
    description: settings.description,
    policies: {
      ...quiz.policies,
      timelimit: secondsOf(settings),
      shuffle: settings.shuffle,
      show_hints: settings.show_hints,
      enable_solution: settings.solution,
      noofattempts: settings.noAttempts,
    },
  };
}

/** Fields and policies of a quiz, by the names of its record. */
export interface TestDetail {
  testTitle?: string;
  description?: string;
  enable_solution?: unknown;
  /** Seconds. */
  timelimit?: unknown;
  shuffle?: unknown;
  noofattempts?: unknown;
  show_hints?: unknown;
}

const POLICIES = ["enable_solution", "timelimit", "shuffle", "noofattempts", "show_hints"] as const;

/** The form with what another script wants to stand there. */
export function settingsWith(settings: Settings, detail: TestDetail): Settings {
  const now = withSettings(newQuiz, settings);
  const wanted = POLICIES.flatMap((name) => (detail[name] === undefined ? [] : [[name, detail[name]]]));
  const changed = settingsOf({
    ...now,
    testTitle: detail.testTitle ?? now.testTitle,
    description: detail.description ?? now.description,
    policies: { ...now.policies, ...Object.fromEntries(wanted) },
  });
  // Keeps the text in the field as it is, since an author who is still typing may not have a valid limit yet.
  const { timeLimit, timeLimitUnit } = detail.timelimit === undefined ? settings : changed;
  return { ...changed, timeLimit, timeLimitUnit };
}

export const secondsOf = ({ timeLimit, timeLimitUnit }: Settings): number =>
  timeLimitUnit === "minute" ? Number.parseInt(timeLimit, 10) * 60 : 0;

export const withUnit = (settings: Settings, timeLimitUnit: Settings["timeLimitUnit"]): Settings => ({
  ...settings,
  timeLimitUnit,
  timeLimit: timeLimitUnit === "minute" ? "" : "unlimited",
});

const MONTHS = ["jan", "feb", "mar", "apr", "may", "jun", "jul", "aug", "sep", "oct", "nov", "dec"];

/** A title for a quiz that is stored before it has one: "Untitled mar-5-2024 147" at 14:07. */
export const getUniqueTitle = (now = new Date()): string =>
  `Untitled ${MONTHS[now.getMonth()]}-${now.getDate()}-${now.getFullYear()} ${now.getHours()}${now.getMinutes()}`;
