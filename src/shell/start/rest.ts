import { publishAssessment } from "../../assessment/publish";
import { SmartCache } from "../../runtime/cache/smart-cache";
import { publishRuntime } from "../../runtime/publish";
import { publishShell } from "../publish";

let isStarted = false;

/** The names that others rely on, and the shell. */
export function startRest(): void {
  if (isStarted) return;
  isStarted = true;
  publishRuntime();
  globalThis.SmartCache = SmartCache;
  publishAssessment();
  publishShell();
}
