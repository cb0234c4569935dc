import type { CountedNode, LevelCounts, SavedQuestionSet } from "../../../assessment/authored";
import { questionsIn } from "../../../assessment/authored/quiz-questions";

/** A set of questions as its card shows it. */
export interface ShownSet {
  encodedID: string;
  title: string;
  /** The collection that the set's concept was found in. */
  collection: string;
  /** The collection's handle, "-::-" and the concept's own. */
  handle: string;
  count: number;
  /** How many questions there are. */
  total: number;
  /** Its questions were picked by hand. */
  isPicked: boolean;
}

/** All that may be known of a set: stored in a quiz, found by its concept, or chosen in the concept picker. */
export interface SetRecord extends Pick<SavedQuestionSet, "encodedID"> {
  title?: string;
  /** Without a count, the page chooses one. */
  count?: number | string;
  totalQuestions?: number | string;
  userSelectedQuestions?: boolean;
  handle?: string;
  items?: string[];
  questionsCount?: LevelCounts;
  conceptNode?: SavedQuestionSet["conceptNode"];
  conceptCollection?: SavedQuestionSet["conceptCollection"];
}

/** The most questions of a set, and of all sets of a quiz together. */
const MAX_IN_SET = 100;
export const MAX_QUESTIONS = 100;
/** What a new set begins with. */
const USUAL_COUNT = 20;

export function shownSet(record: SetRecord): ShownSet {
  const { conceptNode: node, conceptCollection: collection, questionsCount } = record;
  const total = Number(record.totalQuestions ?? sumOf(questionsCount)) || 0;
  const title = collection?.title ?? node?.name ?? record.title ?? "";
  const inNode = node && `${node.handle}-::-${node.branch?.handle ?? ""}`;
  const found = record.handle || collection?.handle;
  return {
    encodedID: record.encodedID,
    title,
    collection: capitalised(
      found ? found.split("-::-", 1)[0]!.replaceAll("-", " ") : (node?.handle ?? title.replaceAll("-", "")),
    ),
    handle: collection?.handle ?? inNode ?? record.handle ?? "",
    count:
      record.count === undefined ? Math.min(USUAL_COUNT, total) : Number.parseInt(`${record.count}`, 10) || 0,
    total,
    isPicked: Boolean(record.userSelectedQuestions || record.items?.length),
  };
}

const capitalised = (text: string) =>
  text
    .toLowerCase()
    .replace(/(^| )(\p{L})/gu, (_, before: string, letter: string) => before + letter.toUpperCase());

/** The number of questions in all levels. */
const sumOf = (levels?: Partial<LevelCounts>): number =>
  levels
    ? [levels.easy, levels.medium, levels.hard].reduce((sum: number, count) => sum + (Number(count) || 0), 0)
    : 0;

export const totalOf = (sets: ShownSet[]): number => sets.reduce((sum, { count }) => sum + count, 0);

/** Between 1 and what there is. Where nobody knows what there is, any count may be asked for. */
export function withinBounds(count: number, total: number): number {
  const max = maxOf(total);
  const atLeast = Math.max(1, Math.trunc(count) || 1);
  return max ? Math.min(max, atLeast) : atLeast;
}

/** The most questions that a set can have; 0 for no limit. */
export const maxOf = (total: number): number => Math.min(MAX_IN_SET, total);

/** The wanted concepts that have questions, in the collection's order. */
export function conceptsIn({ contains = [] }: Pick<CountedNode, "contains">, wanted: string[]): SetRecord[] {
  return contains.flatMap((node) => {
    const { encodedID = "", title, handle, questionsCount = {}, privateQuestionsCount } = node;
    const totalQuestions = wanted.includes(encodedID)
      ? questionsIn(questionsCount, privateQuestionsCount)
      : 0;
    const own = totalQuestions > 0 ? [{ encodedID, title, handle, totalQuestions }] : [];
    return [...own, ...conceptsIn(node, wanted)];
  });
}

/** The count of one set while it is being changed. */
export interface CountEditor {
  encodedID: string;
  /** What the count was before the change, in case that is given up. */
  lastValue: number;
}

/** Until its author has confirmed it, nothing else can be done with the quiz. */
export const isCountChanged = (count: CountEditor | null, sets: ShownSet[]): boolean =>
  count !== null && sets.some((set) => set.encodedID === count.encodedID && set.count !== count.lastValue);
