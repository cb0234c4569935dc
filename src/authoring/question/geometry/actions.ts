import type { AuthoredQuestion } from "../../../assessment/authored";
import { getGeometryObjects, type ObjectFilters } from "../../../assessment/authored/geometry-objects";
import { outcomeOf } from "../../../components/outcome";
import { latest } from "../../../platform/latest";
import { activeEditorId, holdsFrame, setFrame } from "../../rich-text";
import { geometryTool, NOT_LOADED, stopGeometryTool } from "../kinds/geometry/tool";
import { copy } from "../saving/actions";
import { storeGeometry } from "../saving/objects";
import { state, update } from "../store";
import { authorAddress, embedded, OBJECT_PAGE } from "./addresses";
import { noObjects, type ObjectsState } from "./state";

const objects = () => state().objects;
const setObjects = (fields: Partial<ObjectsState>): void => update({ objects: { ...objects(), ...fields } });

/**
 * Opens the objects for the text that has or last had the cursor. A text holds one object: a second one replaces it.
 */
export function chooseObject(): void {
  const editorId = activeEditorId();
  if (!editorId) return;
  const isHeld = holdsFrame(editorId, OBJECT_PAGE);
  update({ objects: { ...noObjects, editorId, open: isHeld ? "replaceILO" : "iloBrowser" } });
  if (!isHeld) void showPage(1);
}

export function browse(): void {
  setObjects({ open: "iloBrowser" });
  void showPage(1);
}

export function search(event: Event): void {
  event.preventDefault();
  setObjects({ asked: objects().filters });
  void showPage(1);
}

export const typeFilter = (fields: Partial<ObjectFilters>): void =>
  setObjects({ filters: { ...objects().filters, ...fields } });

const asking = latest();

export async function showPage(page: number): Promise<void> {
  const isLatest = asking();
  setObjects({ page, list: "waiting", uncopied: "", failure: "" });
  const list = await outcomeOf(getGeometryObjects(objects().asked, page));
  if (isLatest()) setObjects({ list });
}

export function close(): void {
  if (objects().open === "iloEditor") stopGeometryTool();
  asking();
  update({ objects: noObjects });
}

/** Sets the object into the text; the author goes on writing, or changes the object first. */
export function insertObject(id: string, isChanged = false): void {
  const { editorId } = objects();
  if (isChanged) openTool(id);
  else close();
  setFrame(editorId, OBJECT_PAGE, embedded(id));
}

export async function copyObject(id: string): Promise<void> {
  if (objects().isBusy) return;
  setObjects({ isBusy: true, uncopied: "" });
  const copied = await outcomeOf(copy(id));
  // The author may have closed the dialog in the meantime.
  if (!objects().isBusy) return;
  setObjects({ isBusy: false });
  if ("payload" in copied && copied.payload) insertObject(copied.payload, true);
  else setObjects({ uncopied: id });
}

export const previewObject = (objectId: string): void => setObjects({ open: "iloPreview", objectId });
export const backToList = (): void => setObjects({ open: "iloBrowser" });

/** Opens the geometry tool, without an id for a new object. */
export const openTool = (objectId = ""): void =>
  setObjects({ open: "iloEditor", objectId, address: authorAddress(objectId), isBusy: false, failure: "" });

let storing: Promise<unknown> = Promise.resolve();

/** Stores the object that is open in the tool: a new one once, and from then on its changes. */
export function storeObject(isDraft?: boolean, id?: string): Promise<AuthoredQuestion | undefined> {
  const stored = storing.then(async () => {
    const { open, objectId, address } = objects();
    const openId = open === "iloEditor" ? objectId : "";
    const stored = await storeGeometry(id ?? (openId || undefined), isDraft);
    if (stored && open === "iloEditor" && objects().address === address) setObjects({ objectId: stored._id });
    return stored;
  });
  storing = outcomeOf(stored);
  return stored;
}

/** Stores what was drawn. As a draft it stays in the tool; else it goes into the text. */
export async function keepObject(isDraft: boolean): Promise<void> {
  const { isBusy, address } = objects();
  if (isBusy) return;
  if (!geometryTool()) {
    setObjects({ failure: NOT_LOADED });
    return;
  }
  setObjects({ isBusy: true, failure: "" });
  const stored = await outcomeOf(storeObject(isDraft));
  if (objects().address !== address) return;
  setObjects({ isBusy: false });
  if ("failure" in stored) setObjects({ failure: stored.failure.message });
  else if (stored.payload && !isDraft) insertObject(stored.payload._id);
}
