import { testData } from "../record";
import { correct, HARD_QUESTION, SCRATCHPAD, streak, wrong } from "./texts";

/** An answer, as far as it decides what is said about it. */
export interface EncouragedAnswer {
  /** Right answers in a row, with this one. */
  streak: number;
  correct: boolean;
  difficultyLevel?: string;
  hint?: boolean;
}

/** Texts of which each comes once before any comes again, and none twice in a row. */
class Group {
  private shown: number[] = [];
  private last = -1;

  constructor(private readonly texts: readonly string[]) {}

  private unshown(): number[] {
    if (this.shown.length === this.texts.length) this.shown = [];
    return [...this.texts.keys()].filter((place) => !this.shown.includes(place) && place !== this.last);
  }

  private show(place: number): string {
    this.shown.push(place);
    this.last = place;
    return this.texts[place]!;
  }

  inOrder = (): string => this.show(this.unshown()[0]!);

  /** A text at random; the one with the number `first` comes first, unless it was shown already. */
  atRandom(first?: number): string {
    const unshown = this.unshown();
    if (first !== undefined && unshown.includes(first)) return this.show(first);
    return this.show(unshown[Math.floor(Math.random() * unshown.length)]!);
  }
}

export interface EncMessages {
  /** Makes the messages for a new run of questions. */
  get(answer: EncouragedAnswer): string;
}

/** Begins anew, as with every run of questions. */
export function newEncMessages(): EncMessages {
  const right = new Group(correct);
  const mistakes = new Group(wrong);
  const runs = new Map(Object.entries(streak).map(([run, texts]) => [Number(run), new Group(texts)]));
  return {
    get({ streak, correct, difficultyLevel }) {
      const run = runs.get(streak);
      if (run) return run.inOrder();
      if (correct) return right.atRandom(difficultyLevel === "hard" ? HARD_QUESTION : undefined);
      return mistakes.atRandom(testData.contextEID.includes("MAT") ? SCRATCHPAD : undefined);
    },
  };
}
