import { localStore } from "../../platform/storage";
import { isInApp } from "../config";
import { pages } from "./pages";
import { returnAddress } from "./return-address";

/** The page from which a member practises for the summer challenge: the site keeps its address. Null without one. */
export const challengeHome = (): string | null =>
  isInApp() ? pages.home() : returnAddress(localStore.get("@zembrabackurl"));
