import { localStore } from "../../../platform/storage";
import { log } from "../../../runtime/log";
import { keepLocally } from "../../keep-locally";
import type { Settings } from "../settings/state";
import type { BuilderState } from "../state";

// Keeps what the service hasn't taken of a quiz's form while its author is away to write a question.

const KEY = "quizMetaData";

interface Stash {
  name: string;
  description: string;
  noAttempts: number | "unlimited";
  timeLimit: string;
  timeLimitUnit: Settings["timeLimitUnit"];
  shuffle: boolean;
  solution: boolean;
  show_hints: boolean;
  /** Other pages that store a form may leave these two out. */
  memberID?: string;
  testId?: string;
}

type Owner = Pick<BuilderState, "member" | "quiz">;

export function keepForm({ settings, member, quiz }: Owner & Pick<BuilderState, "settings">): void {
  const { title, description, noAttempts, ...rest } = settings;
  const stash: Stash = {
    name: title.trim(),
    description: description.trim(),
    noAttempts: noAttempts || "unlimited",
    ...rest,
    memberID: String(member?.uID ?? ""),
    testId: quiz.testId,
  };
  keepLocally({ [KEY]: JSON.stringify(stash) });
}

const forgetForm = (): void => localStore.remove(KEY);

/** What this member had in the form of this quiz; it is there once. */
export function takeForm({ member, quiz }: Owner): Settings | null {
  const stash = read();
  const { memberID = String(member?.uID ?? ""), testId = quiz.testId } = stash ?? {};
  if (!stash || memberID !== String(member?.uID ?? "") || testId !== quiz.testId) return null;
  forgetForm();
  const isLimited = stash.timeLimit !== "" && stash.timeLimit !== "unlimited";
  return {
    title: stash.name,
    description: stash.description,
    noAttempts: Number(stash.noAttempts) || 0,
    // The stored limit is in minutes. An empty one counts as unlimited: the form would complain about a hidden field.
    timeLimit: isLimited ? stash.timeLimit : "unlimited",
    timeLimitUnit: isLimited ? "minute" : "unlimited",
    shuffle: stash.shuffle,
    solution: stash.solution,
    show_hints: stash.show_hints,
  };
}

/** Null without a stored form, or when it can't be read. */
function read(): Stash | null {
  const text = localStore.get(KEY);
  if (!text) return null;
  try {
    const stash = JSON.parse(text) as Stash;
    if (typeof stash?.name === "string") return { ...empty, ...stash };
  } catch {
    log("The form of the quiz can't be read.");
  }
  forgetForm();
  return null;
}

const empty: Stash = {
  name: "",
  description: "",
  noAttempts: "unlimited",
  timeLimit: "unlimited",
  timeLimitUnit: "unlimited",
  shuffle: false,
  solution: false,
  show_hints: true,
};
