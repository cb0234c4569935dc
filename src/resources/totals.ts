import { localStore } from "../platform/storage";

/** Stores a number for other scripts of the site, which look for it there. */
export function rememberTotal(name: "totalRecommendations" | "totalModalities", total: number): void {
  try {
    localStore.set(name, String(total));
  } catch (error) {
    console.log(`Cannot access localStorage or no space available: ${(error as Error).message}`);
  }
}
