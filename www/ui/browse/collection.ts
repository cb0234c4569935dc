// For host pages, which load it as a plain script and then call `loadCollection` of `collectionBrowse`.
import "./collection.css";
import { publishCollections } from "../../../src/subjects/collection/publish";

publishCollections();
