import type { GroupName } from "../subjects/groups";
import type { SearchEntry } from "./search/state";

/** What the browser keeps with an address, and gives back on the way back and after a reload. */
export interface Entry {
  /** The address of the entry before, where this page made this one. */
  from?: string;
  /** The group whose subjects a phone shows. */
  group?: GroupName;
  search?: SearchEntry;
  /** A subject's own topics show here, also once it is known that a collection stands for it. */
  ownTopics?: boolean;
}

const stamp = { html: "ZEMBRA", pageTitle: "browse page" };

export const entry = (): Entry => history.state ?? {};

export function pushEntry(address: string, own: Entry = {}): void {
  history.pushState({ ...stamp, ...own, from: location.href }, "", address);
}

export function replaceEntry(address: string, own: Entry = entry()): void {
  history.replaceState({ ...stamp, ...own }, "", address);
}
