import type { Test } from "../../assessment/records";
import { siteModule } from "../loader";
import type { Collection } from "../requests";

interface AssignLibrary {
  init(resource: { title?: string; artifactID?: string | number; collectionData?: Collection }): void;
}

/** The site's own dialog, in which teachers choose a class. */
export const assignLibrary = () => siteModule<AssignLibrary>("modalityAssign/modality.assign.lib");

/** Gives the practice to a class. */
export async function assign({ title, artifactID }: Test, collectionData: Collection | null): Promise<void> {
  if (globalThis.zembra_signed_in === false) {
    globalThis.vbdweb?.alertToSignin?.();
    return;
  }
  const isPlaced = collectionData?.collectionCreatorID && !globalThis.artifact_json?.collections?.length;
  try {
    const library = await assignLibrary();
    library.init({ title, artifactID, ...(isPlaced && { collectionData }) });
  } catch {
    alert("Your classes could not be loaded. Please try again.");
  }
}

declare global {
  // Set by the site on a concept's page.
  var artifact_json: { collections?: unknown[] } | undefined;
  var zembra_signed_in: boolean | undefined;
}
