import type { QuestionTypeName } from "../assessment/records";
import { loadLate } from "../platform/late-code";
import { makeRenderer } from "./make-renderer";
import { BaseQuestion, type BaseSettings, type Kind, type Renderer } from "./renderer";

/** Makes the renderer of a kind, for the host that is the latest when the kind is first needed. */
type Maker = (base: BaseQuestion | null) => Renderer;

const of =
  <State>(kind: Kind<State>): Maker =>
  (base) =>
    makeRenderer(kind, base);

/** Each kind's code comes with the first question of it. */
const kinds: Record<QuestionTypeName, () => Promise<Maker>> = {
  "multiple-choice": async () => of((await import("./options/kinds")).multipleChoice),
  "true-false": async () => of((await import("./options/kinds")).trueFalse),
  discussion: async () => of((await import("./options/kinds")).discussion),
  "select-all-that-apply": async () => of((await import("./options/kinds")).selectAll),
  "short-answer": async () => of((await import("./short-answer/kind")).shortAnswer),
  "fill-in-the-blanks": async () => of((await import("./fill-in-the-blanks/kind")).fillInTheBlanks),
  "highlight-the-words": async () => of((await import("./highlight-the-words/kind")).highlightTheWords),
  "drag-and-drop": async () => of((await import("./drag-and-drop/kind")).dragAndDrop),
  "geometry-interactive": async () => of((await import("./options/kinds")).geometry),
  "arithmetic-interactive": async () => {
    const { ArithmeticInteractiveQuestion } = await import("./arithmetic/renderer");
    return () => ArithmeticInteractiveQuestion;
  },
};

/** One for each kind, shared by all hosts of the page. */
const renderers = new Map<string, Renderer>();
const loading = new Map<string, Promise<Renderer | undefined>>();
let base: BaseQuestion | null = null;

/** The renderers of the question kinds. */
export const question = {
  /**
   * A host says where its questions are drawn, once before its first one, and passes on what it gets here with every
   * call. A call without it draws for the host that was the latest when the kind was first needed.
   */
  init(settings: BaseSettings): BaseQuestion {
    base = new BaseQuestion(settings);
    return base;
  },

  /** The renderer of a kind that is loaded, as every kind is of which a question stands on the page. */
  get: (type: string): Renderer | undefined => renderers.get(type),

  /**
   * Whoever fetches a question ahead calls this too: it is then drawn in the very call that asks for it. Gives
   * nothing for a kind that has no renderer.
   */
  load(type: string): Promise<Renderer | undefined> {
    const known = loading.get(type);
    if (known) return known;
    const started = make(type);
    loading.set(type, started);
    // A lost network is no reason to do without the kind later.
    started.catch(() => loading.delete(type));
    return started;
  },
};

async function make(type: string): Promise<Renderer | undefined> {
  const maker = Object.hasOwn(kinds, type) ? await loadLate(kinds[type as QuestionTypeName]) : undefined;
  const renderer = maker?.(base);
  if (renderer) renderers.set(type, renderer);
  return renderer;
}
