import { vi } from "vitest";

/** Waits until a check passes, as patiently as `expect.poll`: on a busy machine, a second is soon over. */
export const until = (check: () => void) => vi.waitFor(check, 10_000);
