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

  private unshown(never?: number): number[] {
    const places = [...this.texts.keys()].filter((place) => place !== never);
    if (places.every((place) => this.shown.includes(place))) this.shown = [];
    return places.filter((place) => !this.shown.includes(place) && place !== this.last);
  }

  private show(place: number): string {
    this.shown.push(place);
    this.last = place;
    return this.texts[place]!;
  }

  inOrder = (): string => this.show(this.unshown()[0]!);

  /**
   * A text at random, but not the one with the number `never`; that with the number `first` comes first, unless it was
   * shown already.
   */
  atRandom({ first, never }: { first?: number; never?: number }): string {
    const unshown = this.unshown(never);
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
      const isHard = difficultyLevel === "hard";
      if (correct) return right.atRandom(isHard ? { first: HARD_QUESTION } : { never: HARD_QUESTION });
      return mistakes.atRandom({ first: testData.contextEID.includes("MAT") ? SCRATCHPAD : undefined });
    },
  };
}
