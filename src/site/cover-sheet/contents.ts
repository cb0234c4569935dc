import type { ConceptResource } from "../resources";
import { launchedQuizDetails } from "./addresses";
import { type CountedGroup, groupCounts } from "./groups";
import { type LoadedConcept, loadConcept, loadQuiz, loadStandards, loadWays } from "./load";
import { leave, type Sheet } from "./sheet";

/** Leads on to the concept's practice; without one, it shows the other resources. */
export async function showConcept(sheet: Sheet, known?: ConceptResource): Promise<void> {
  const { state, update } = sheet;
  const own = ++sheet.opening;
  const isLate = () => own !== sheet.opening;
  const { request } = state();
  const concept = await loadConcept(request);
  if (isLate()) return;
  if (concept === undefined) {
    update({ phase: "lost" });
    return;
  }
  const groups = concept ? countedGroups(sheet, concept.counts) : [];
  if (!concept || groups.length === 0) {
    update({ phase: "nothing", title: concept?.title ?? "" });
    return;
  }
  const asked = { ...request, encodedId: concept.encodedId };
  update({ request: asked, title: concept.title, conceptHandle: concept.handle, groups });
  void loadStandards(concept.encodedId).then((standards) => isLate() || update({ standards }));
  const ways = await loadWays(asked, concept, known);
  if (isLate()) return;
  update({ ways });
  if (ways?.practice) leave(sheet, ways.practice);
  else update({ phase: ways ? "resources" : "lost" });
}

/** The concept's resources by kind; an empty list when the site's file of kinds can't be read. */
function countedGroups({ types, state }: Sheet, counts: LoadedConcept["counts"]): CountedGroup[] {
  try {
    return groupCounts(counts, types, state().isStudent);
  } catch (error) {
    console.log("Nobody knows the types of resources:", error);
    return [];
  }
}

/** Shows a quiz by its id, which is how learning platforms name it. */
export async function showLaunchedQuiz(sheet: Sheet): Promise<void> {
  const own = ++sheet.opening;
  const { request } = sheet.state();
  const quiz = await loadQuiz(request.encodedId);
  if (own !== sheet.opening) return;
  if (quiz) leave(sheet, launchedQuizDetails(request, quiz.perma), quiz.title);
  else sheet.update({ phase: "lost" });
}

/** Asks again for what didn't come. */
export function loadAgain(sheet: Sheet): void {
  sheet.update({ phase: "loading" });
  void (sheet.state().request.isQuiz ? showLaunchedQuiz(sheet) : showConcept(sheet));
}
