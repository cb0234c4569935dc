import { localStore } from "../platform/storage";

/** Stores a number for other scripts of the site, which look for it there. */
export function rememberTotal(name: "totalRecommendations" | "totalModalities", total: number): void {
  if (!localStore.set(name, String(total)))
    console.log(`Cannot access localStorage or no space available: ${name}`);
}
