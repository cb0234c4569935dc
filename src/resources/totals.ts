import { localStore } from "../platform/storage";

/** Leaves a number where other scripts of the site look for it. */
export function rememberTotal(name: "totalRecommendations" | "totalModalities", total: number): void {
  try {
    localStore.set(name, String(total));
  } catch (error) {
    console.log(`Cannot access localStorage or no space available: ${(error as Error).message}`);
  }
}
