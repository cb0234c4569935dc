// For host pages, which load it as a plain script and then call `loadCollection` of `collectionBrowse`.
import "./collection.css";
import * as zembraAjax from "../../../src/runtime/zembra-ajax";
import { bringOwnSheet } from "../../../src/site/own-sheet";
import { publishCollections } from "../../../src/subjects/collection/publish";

bringOwnSheet();
publishCollections();
// Also a module, for the other scripts of a page that has a module loader.
globalThis.define?.("zembra-ajax", [], () => zembraAjax);
