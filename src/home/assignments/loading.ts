import { outcomeOf } from "../../components/outcome";
import { emptyList, type PagedList, withPage } from "../../components/paged-list";
import {
  type Assignment,
  type AssignmentPage,
  getCompleteAssignment,
  getIncompleteAssignment,
  getTotalAssignments,
} from "../../content/assignments";
import { keepAssignmentCount } from "../../shell/assignment-count";
import { findAssignment, LISTS, type ListName, type Lists, listOf, PAGE_SIZE } from "./state";
import { state, update } from "./store";

/** How many there ever were. */
export async function loadCount(): Promise<void> {
  update({ count: "waiting" });
  const count = getTotalAssignments().then((reply) => reply["assignment-count"] ?? 0);
  update({ count: await outcomeOf(count) });
}

const request = { incomplete: getIncompleteAssignment, complete: getCompleteAssignment };

/** Adds the next page to a list. False when none came. */
async function loadNext(name: ListName): Promise<boolean> {
  const list = state().lists[name];
  if (!list.nextPage || list.next === "waiting") return false;
  setList(name, { ...list, next: "waiting" });
  const page = await outcomeOf(request[name](list.nextPage));
  const before = state().lists[name];
  const isThere = "payload" in page;
  setList(name, isThere ? withPage(before, listOf(name, page.payload), idOf) : { ...before, next: page });
  return isThere;
}

const idOf = ({ assignmentID }: Assignment) => assignmentID;

const setList = (name: ListName, list: PagedList<Assignment>) => setLists({ [name]: list });

function setLists(lists: Partial<Lists>): void {
  update({ lists: { ...state().lists, ...lists } });
  // Until a page is there, the last number holds.
  if (lists.incomplete && !lists.incomplete.next) keepAssignmentCount(lists.incomplete.total);
}

/** The beginning of each list, and the assignment that the page was opened for. */
export async function loadFirst(): Promise<void> {
  await Promise.all(LISTS.map(loadNext));
  await findOpened();
}

/** The assignment that the learner comes back to may stand further down. One that was taken back is nowhere. */
async function findOpened(): Promise<void> {
  const find = () => findAssignment(state().lists, state().opened);
  for (const name of LISTS) {
    while (state().opened !== null && !find() && (await loadNext(name)));
  }
  const found = find();
  if (found) update({ tab: found.list });
  else if (LISTS.every((name) => !state().lists[name].nextPage)) update({ opened: null });
}

export const loadMore = (name: ListName) => loadNext(name).then(findOpened);

/** Asks again for what was shown, which stays until the news is there. */
export async function refresh(): Promise<void> {
  const { lists } = state();
  const pagesOf = ({ nextPage, total }: PagedList<Assignment>) =>
    Math.max(1, nextPage ? nextPage - 1 : Math.ceil(total / PAGE_SIZE));
  const news = await outcomeOf(
    Promise.all([
      getIncompleteAssignment(1, PAGE_SIZE * pagesOf(lists.incomplete)),
      // These come in pages of one size.
      ...Array.from({ length: pagesOf(lists.complete) }, (_, index) => getCompleteAssignment(index + 1)),
    ]),
  );
  if ("failure" in news) return;
  const [incomplete, ...complete] = news.payload;
  const join = (list: PagedList<Assignment>, page: AssignmentPage) =>
    withPage(list, listOf("complete", page), idOf);
  // In one step, so that what is open stays on show.
  setLists({ incomplete: listOf("incomplete", incomplete), complete: complete.reduce(join, emptyList) });
  await findOpened();
}
