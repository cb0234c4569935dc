import { publishAnalytics } from "../../analytics/publish";
import { publishAssessment } from "../../assessment/publish";
import { publishRuntime } from "../../runtime/publish";
import { publishShell } from "../publish";

/**
 * What a page has before its own screen starts: the configuration, the names that others rely on, the
 * senders of its events and the shell. A page's script calls it first, and then names its screen.
 */
export function startPage(): void {
  publishRuntime();
  publishAssessment();
  publishAnalytics();
  publishShell();
}
