// For host pages, which load it as a plain script and then call `loadCollection` of `collectionBrowse`.
import "./collection.css";
import * as zembraAjax from "../../../src/runtime/zembra-ajax";
import { publishCollections } from "../../../src/subjects/collection/publish";

publishCollections();
// The scripts of a page with a module loader may send their requests the same way.
globalThis.define?.("zembra-ajax", [], () => zembraAjax);
