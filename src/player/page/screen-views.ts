import { loadLate } from "../../platform/late-code";
import { player } from "../store";

/**
 * Tells the analytics what the learner sees: the kind of screen, such as "Hint", the test and its first
 * concept; with `question` also the question on screen.
 */
export function logScreenView(kind: string, { question = true } = {}): void {
  const { run, question: shown } = player();
  if (run.testType === "previewQuestion") return;
  const place = question ? `/Q${shown.seqNo ?? ""}` : "";
  const name = `${kind}/${run.testTitle}/${run.eids[0] ?? ""}${place}`;
  loadLate(() => import("../../shell/tracking/screen-views"))
    .then(({ logScreenViewEventForApp }) => logScreenViewEventForApp(name, { isSC: run.isSC }))
    .catch(() => {});
}
