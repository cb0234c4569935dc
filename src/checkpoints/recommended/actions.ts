import { markViewed } from "../../assessment/attempts/checkpoints";
import { testData } from "../../attempt/record";
import { outcomeOf } from "../../components/outcome";
import { getRecommended, type LearningResource } from "../../content/recommendations";
import { latest } from "../../platform/latest";
import { openResource } from "../../resources/open";
import { collectionWanted, typesForScreen } from "../../resources/recommendations";
import { ae } from "../../runtime/ae";
import { logUserAction } from "../diagnostic/events";
import { askForDiagnostic } from "../diagnostic/known";
import { closeQuiz, lastIsHandedIn } from "../quiz/actions";
import { closeDialog, fade, openDialog, patience, state, update } from "../store";
import { type ConceptRow, mayReturnFrom } from "./state";

let keepPracticing = () => {};

export function setWayBack(back: () => void): void {
  keepPracticing = back;
}

/** Closes the recommendations and goes on with the practice. */
export function wayBack(): void {
  ae.views.tv?.setResumeActivity(true);
  keepPracticing();
}

const ask = latest();

/** What the learner may study before the practice goes on. */
export async function showRecommendations(): Promise<void> {
  const soon = patience();
  const isLatest = ask();
  const isWanted = () => isLatest() && state().open !== null;
  update({ recommended: { contextEID: "", isOpening: true, mayReturn: false } });
  const { isStudent, baseEID } = state().diagnostic;
  if (isStudent && state().recommended.concepts.length === 0) {
    // The service reports on a quiz only once it has been handed in.
    await soon(lastIsHandedIn());
    await soon(askForDiagnostic(baseEID).catch(() => {}));
  }
  if (state().recommended.concepts.length === 0) {
    update({ recommended: { concepts: [baseEID], isOwnConcept: true } });
  }
  if (isWanted()) await soon(loadRows());
  if (!isWanted()) return;
  if (state().recommended.rows === "waiting") update({ recommended: { mayReturn: true } });
  closeQuiz();
  update({ recommended: { isOpening: false }, diagnostic: { isAlone: false } });
  openDialog("diagnosticRecommendation");
}

export async function loadRows(): Promise<void> {
  update({ recommended: { rows: "waiting" } });
  const rows = await outcomeOf(Promise.all(state().recommended.concepts.map(rowOf)));
  const { diagnostic, recommended } = state();
  const mustStudy = diagnostic.isStudent && diagnostic.reportId !== "" && "payload" in rows;
  update({
    recommended: {
      rows,
      mayReturn: recommended.mayReturn || !mustStudy || mayReturnFrom(recommended, rows.payload),
    },
  });
}

async function rowOf(encodedID: string): Promise<ConceptRow> {
  const { modalities = [] } = await getRecommended({
    encodedID,
    instanceID: testData.activityID ?? "",
    modalityTypes: typesForScreen(),
    pageSize: 3,
    // Earlier concepts may lie outside the collection.
    ...(state().recommended.isOwnConcept && collectionWanted()),
  });
  return { encodedID, resources: modalities };
}

export function open(resource: LearningResource, encodedID: string): void {
  const { isStudent, noOfPrereqs } = state().diagnostic;
  openResource(resource, {
    instanceID: testData.activityID ?? "",
    referrer: isStudent && noOfPrereqs ? "assessment_pause_diagnostic" : undefined,
    inModal: true,
    taken: () => noteOpened(String(resource.artifactID), encodedID),
  });
}

/** A student who has opened one of them may go back to the practice. */
export async function noteOpened(artifact: string, encodedId: string): Promise<void> {
  update({ recommended: { contextEID: encodedId } });
  const { diagnostic, recommended } = state();
  if (!diagnostic.isStudent || recommended.viewed.includes(artifact)) return;
  const { isOwnConcept } = recommended;
  const marked = await outcomeOf(
    markViewed({
      diagnosticReportId: diagnostic.reportId,
      encodedId,
      artifact,
      isBasePracticeRecommendation: isOwnConcept,
    }),
  );
  // Also when the note to the service is lost: the learner has opened the resource.
  update({ recommended: { mayReturn: true } });
  if ("failure" in marked) return;
  const { viewed, concepts } = state().recommended;
  update({
    recommended: {
      viewed: [...viewed, artifact],
      // So that the next pause recommends only the other concepts.
      ...(!isOwnConcept && { concepts: concepts.filter((concept) => concept !== encodedId) }),
    },
  });
}

/** "Return to Practice", which a learner who has opened nothing is told to do first. */
export function leave(): void {
  if (!state().recommended.mayReturn) {
    update({ recommended: { isShaking: true } });
    return;
  }
  logUserAction("skip_recommendation");
  fade(() => {
    closeDialog();
    update({ recommended: { mayReturn: false }, diagnostic: { isAlone: false } });
    wayBack();
  });
}
