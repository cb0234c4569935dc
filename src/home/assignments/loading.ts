import { outcomeOf } from "../../components/outcome";
import { emptyList, type PagedList, withPage } from "../../components/paged-list";
import {
  type Assignment,
  type AssignmentPage,
  getCompleteAssignment,
  getIncompleteAssignment,
  getTotalAssignments,
} from "../../content/assignments";
import { latest } from "../../platform/latest";
import { keepAssignmentCount } from "../../shell/assignment-count";
import {
  findAssignment,
  LISTS,
  type ListName,
  type Lists,
  listOf,
  PAGE_SIZE,
  shownAssignment,
  studiedPart,
} from "./state";
import { state, update } from "./store";

/** Loads how many assignments the member was ever given. */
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
  // While the first page is loading or has failed, the last known number stays.
  if (lists.incomplete && !lists.incomplete.next) keepAssignmentCount(lists.incomplete.total);
}

/** Loads the first page of each list, and more until the assignment is there that the page was opened for. */
export async function loadFirst(): Promise<void> {
  await Promise.all(LISTS.map(loadNext));
  await findOpened();
}

/** Loads further pages until the opened assignment is found. If the teacher has taken it back, it won't be. */
async function findOpened(): Promise<void> {
  const find = () => findAssignment(state().lists, state().opened);
  for (const name of LISTS) {
    while (state().opened !== null && !find() && (await loadNext(name)));
  }
  const found = find();
  if (found) {
    const isStudied = studiedPart(state(), found.assignment) !== undefined;
    update({ tab: found.list, ...(!isStudied && { study: null }) });
  } else if (LISTS.every((name) => !state().lists[name].nextPage)) update({ opened: null, study: null });
}

export const loadMore = (name: ListName) => loadNext(name).then(findOpened);

const ask = latest();

/**
 * Asks again for what was shown, which stays until the news is there. `known` tells how many pages that takes; with
 * `isWhole` it is all that there are.
 */
export async function refresh(known = state().lists, isWhole = false): Promise<void> {
  const isLatest = ask();
  const { lists } = state();
  const pagesOf = ({ nextPage, total }: PagedList<Assignment>) =>
    Math.max(1, nextPage && !isWhole ? nextPage - 1 : Math.ceil(total / PAGE_SIZE));
  const news = await outcomeOf(
    Promise.all([
      getIncompleteAssignment(1, PAGE_SIZE * pagesOf(known.incomplete)),
      // The service has a fixed page size for completed assignments, so they are asked for page by page.
      ...Array.from({ length: pagesOf(known.complete) }, (_, index) => getCompleteAssignment(index + 1)),
    ]),
  );
  if ("failure" in news || !isLatest()) return;
  // More was loaded meanwhile, or marked as done.
  if (lists !== state().lists) return refresh();
  const [incomplete, ...complete] = news.payload;
  const join = (list: PagedList<Assignment>, page: AssignmentPage) =>
    withPage(list, listOf("complete", page), idOf);
  const fresh = { incomplete: listOf("incomplete", incomplete), complete: complete.reduce(join, emptyList) };
  // The open assignment may stand on a later page by now, and shows on until that is there.
  const { opened } = state();
  if (opened !== null && !isWhole && !findAssignment(fresh, opened)) return refresh(fresh, true);
  // Beside the lists, the first one shows without a tap. It stays, too, when another takes its place.
  const shownIn = (lists: Lists) => shownAssignment({ ...state(), lists })?.assignment.assignmentID ?? null;
  const shown = shownIn(lists);
  if (shown !== shownIn(fresh) && findAssignment(fresh, shown)) update({ opened: shown });
  // Both lists change in one step, since the open assignment may have moved from one to the other.
  setLists(fresh);
  await findOpened();
}
