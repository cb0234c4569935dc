import { outcomeOf } from "../../../components/outcome";
import {
  browseStandards,
  getStandardBoards,
  getStandardGrades,
  getStandardSubjects,
  type ListedStandard,
} from "../../../content/standards";
import { latest } from "../../../platform/latest";
import { log } from "../../../runtime/log";
import { ALL, type Browsing } from "./state";

interface Screen {
  browsing(): Browsing | null;
  update(browsing: Browsing | null): void;
}

export type BrowseActions = ReturnType<typeof standardsBrowser>;

/** The dialog in which one looks through all standards. */
export function standardsBrowser({ browsing, update }: Screen) {
  const ask = latest();
  const askForBoards = latest();
  const askForGrades = latest();

  function change(part: Partial<Browsing>): void {
    const before = browsing();
    if (before) update({ ...before, ...part });
  }

  /** The picker has just shown the first page without filters, so that one needs no new request. */
  async function show(page: number, isKept = false): Promise<void> {
    const isLatest = ask();
    change({ page, found: "waiting", isMissingOne: false });
    const { title, subject, grade, board, boards } = browsing()!;
    const wanted = {
      title,
      page,
      subject: subject === ALL ? "" : subject,
      grade: grade === ALL ? "" : grade,
      boardID: boards.find(({ longname }) => longname === board)?.id,
    };
    const found = await outcomeOf(browseStandards(wanted, { isKept }));
    if (isLatest()) change({ found });
  }

  /** Fills a filter's list. If that fails, the filter only offers "All". */
  async function fill<Item>(list: Promise<Item[]>, isLatest: () => boolean, take: (items: Item[]) => void) {
    const items = await list.catch((error): Item[] => {
      log(error);
      return [];
    });
    if (isLatest()) take(items);
  }

  return {
    show,

    open(picker: string, title: string): void {
      const none = { subjects: [], grades: [], boards: [], ticked: [], isMissingOne: false };
      const all = { subject: ALL, grade: ALL, board: ALL };
      update({ picker, title, ...all, ...none, page: 1, found: "waiting" });
      void show(1, true);
      void fill(getStandardSubjects(), askForBoards(), (subjects) => change({ subjects }));
    },

    close(): void {
      // Answers that are still on their way must not reach the dialog when it opens again.
      for (const forget of [ask, askForBoards, askForGrades]) forget();
      update(null);
    },

    chooseSubject(subject: string): void {
      askForGrades();
      const isLatest = askForBoards();
      change({ subject, board: ALL, grade: ALL, boards: [], grades: [] });
      if (subject !== ALL) void fill(getStandardBoards(subject), isLatest, (boards) => change({ boards }));
      void show(1);
    },

    chooseBoard(board: string): void {
      const isLatest = askForGrades();
      change({ board, grade: ALL, grades: [] });
      const { subject, boards } = browsing()!;
      const id = boards.find(({ longname }) => longname === board)?.id;
      if (id !== undefined)
        void fill(getStandardGrades(subject, id), isLatest, (grades) => change({ grades }));
      void show(1);
    },

    chooseGrade(grade: string): void {
      change({ grade });
      void show(1);
    },

    tick(standard: ListedStandard, isTicked: boolean): void {
      const others = browsing()!.ticked.filter(({ id }) => id !== standard.id);
      change({ ticked: isTicked ? [...others, standard] : others, isMissingOne: false });
    },

    refuse: () => change({ isMissingOne: true }),
  };
}
