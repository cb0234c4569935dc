import { findDiagnostic } from "../../assessment/attempts/checkpoints";
import type { DiagnosticInfo } from "../../assessment/attempts/diagnostic";
import { getCollectionData } from "../../runtime/address/addresses";
import type { DiagnosticAvailability } from "../interface";
import { readReport } from "../recommended/state";
import { state, update } from "../store";
import { readInfo } from "./state";

/** Ends when the last request about the diagnostic has ended, however it did. */
let asked: Promise<unknown> = Promise.resolve();

export const allIsKnown = (): Promise<unknown> => asked;

/**
 * Asks for the concept's diagnostic. The first call says which concept it is and whether a student is signed in: nobody
 * else has a diagnostic.
 */
export function checkDiagnosticTestAvailability(call: DiagnosticAvailability): void {
  if (state().diagnostic.isStudent === undefined) {
    update({ diagnostic: { baseEID: call.encodedId, isStudent: call.isLoggedIn && call.isStudent } });
  }
  if (!state().diagnostic.isStudent) return;
  asked = askForDiagnostic(call.encodedId).then(
    ({ test, diagnosticReport }) => {
      const found = diagnosticReport ?? test;
      if (found) call.success?.(found);
      else call.error?.();
    },
    (failure) => console.log("Nothing is known of a diagnostic", failure),
  );
}

export async function askForDiagnostic(encodedId: string): Promise<DiagnosticInfo> {
  const info = await findDiagnostic({ encodedId, ...getCollectionData() });
  update({
    diagnostic: readInfo(info),
    ...(info.diagnosticReport && { recommended: readReport(info.diagnosticReport) }),
  });
  return info;
}
