import type { GeometryObjects, ObjectFilters } from "../../../assessment/authored/geometry-objects";
import type { Outcome } from "../../../components/outcome";

/** The figures that an administrator sets into a text. */
export interface ObjectsState {
  open: "replaceILO" | "iloBrowser" | "iloPreview" | "iloEditor" | null;
  /** The text into which the object goes. */
  editorId: string;
  /** What stands in the filter fields. */
  filters: ObjectFilters;
  /** The filters of the list on show, which its other pages use as well. */
  asked: ObjectFilters;
  page: number;
  list: Outcome<GeometryObjects>;
  /** The object that shows, or stands in the tool; empty for a new one. */
  objectId: string;
  /** What its frame was opened with: it stays when a new object gets its id. */
  address: string;
  /** The tool's object is on its way to the service, or the copy of one. */
  isBusy: boolean;
  /** Why that failed. */
  failure: string;
  /** The object that couldn't be copied. */
  uncopied: string;
}

const noFilters: ObjectFilters = { concept: "", encodedIDs: "", keywords: "" };

export const noObjects: ObjectsState = {
  open: null,
  editorId: "",
  filters: noFilters,
  asked: noFilters,
  page: 1,
  list: "waiting",
  objectId: "",
  address: "",
  isBusy: false,
  failure: "",
  uncopied: "",
};
