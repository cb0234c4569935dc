import type { DiagnosticReport } from "../../src/assessment/attempts/diagnostic.ts";
import { objectId } from "../ids.ts";
import type { Attempt } from "./attempt.ts";
import type { Attempts } from "./store.ts";

/** Concepts whose learners can't skip the diagnostic. */
const enforced = ["MAT.ALG.220"];

/** What the prerequisite diagnostics found, and what their learners looked at since. */
export class Diagnostics {
  readonly #viewed = new Map<string, string[]>();

  constructor(private readonly attempts: Attempts) {}

  /** The report of the learner's last diagnostic of a concept that was taken to its end. */
  reportOf(learner: string, encodedID: string): DiagnosticReport | undefined {
    const taken = this.attempts.of(learner).find(({ test, submittedAt }) => {
      return submittedAt && test.type === "diagnostic practice" && test.encodedIDs[0] === encodedID;
    });
    return taken && this.report(taken);
  }

  report(attempt: Attempt): DiagnosticReport {
    const { test, submissions, id } = attempt;
    const [base, ...prereqs] = test.encodedIDs;
    const _id = reportId(attempt);
    const viewed = this.#viewed.get(_id) ?? [];
    return {
      _id,
      testID: test.id,
      testScoreID: id,
      enforceDiagnosis: enforced.includes(base!),
      encodedID: base,
      prereqs: prereqs.map((encodedID) => ({
        encodedID,
        // 1 recommends it: one of its questions was answered wrong.
        status: submissions.some(({ served, correct }) => served.question.concept === encodedID && !correct)
          ? 1
          : 0,
        viewedArtifacts: viewed
          .filter((entry) => entry.startsWith(`${encodedID},`))
          .map((entry) => entry.slice(encodedID.length + 1)),
      })),
      viewedArtifacts: viewed.filter((entry) => !entry.includes(",")),
    };
  }

  /**
   * A resource was looked at: its id alone, or behind the prerequisite's id and a comma. False where the learner has no
   * such report.
   */
  view(learner: string, id: string, entry: string): boolean {
    const isOwn = this.attempts.of(learner).some((attempt) => reportId(attempt) === id);
    if (isOwn) this.#viewed.set(id, [...(this.#viewed.get(id) ?? []), entry]);
    return isOwn;
  }
}

const reportId = ({ id }: Attempt) => objectId(`report/${id}`);
