import { publishAssessment } from "../../assessment/publish";
import { SmartCache } from "../../runtime/cache/smart-cache";
import { publishShell } from "../publish";

/** The names that others rely on, and the shell. */
export function startRest(): void {
  globalThis.SmartCache = SmartCache;
  publishAssessment();
  publishShell();
}
