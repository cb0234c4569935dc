import { setRequestDefaults } from "../../platform/http";
import { isInApp } from "../../runtime/config";
import { init } from "../../runtime/zembra-ajax";
import { type CollectionPlace, showCollection, unmountCollection } from "./actions";

const members = {
  loadCollection(place: CollectionPlace): void {
    if (place.container) showCollection(place);
    else console.log("container element not mentioned...");
  },
  unmountCollection,
};

/** Puts the collection browser on the window, for host pages that call it by name. */
export function publishCollections(): void {
  // The start of the app's own pages sets this, but this script also runs on other pages.
  if (isInApp()) setRequestDefaults({ withCredentials: true });
  init();
  globalThis.collectionBrowse = members;
}

declare global {
  /** Missing on the pages that don't load it. */
  var collectionBrowse: typeof members | undefined;
}
