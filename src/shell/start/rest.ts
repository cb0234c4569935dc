import { publishAssessment } from "../../assessment/publish";
import { SmartCache } from "../../runtime/cache/smart-cache";
import { publishRuntime } from "../../runtime/publish";
import { publishShell } from "../publish";

let isStarted = false;

/** Publishes the names that other people's pages rely on, and starts the shell. */
export function startRest(): void {
  if (isStarted) return;
  isStarted = true;
  publishRuntime();
  globalThis.SmartCache = SmartCache;
  publishAssessment();
  publishShell();
}
