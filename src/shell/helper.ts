import type { DavidiveDarHelper } from "../runtime/ae";

/**
 * The shell object that every page of the app shares. Each file of this folder adds its own members:
 *
 *   Object.assign(davidiveDarHelper, { checkForNetwork });
 *   declare module "../runtime/ae" {
 *     interface DavidiveDarHelper { checkForNetwork: typeof checkForNetwork }
 *   }
 *
 * Members call each other through this object, so that a screen may replace one (`backButtonHandler`).
 */
globalThis.davidiveDarHelper ??= {} as DavidiveDarHelper;

export const davidiveDarHelper: DavidiveDarHelper = globalThis.davidiveDarHelper;
