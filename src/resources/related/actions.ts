import { html, nothing } from "../../platform/markup";
import { placeIn } from "../../platform/markup/place";
import { relatedTo } from "./load";
import type { Related } from "./state";
import { kindLinks, seeAll } from "./view";

export interface RelatedSettings {
  /** Joined by commas. */
  encodedIDs: string;
  isStudent: boolean;
  /** Shows only the link to all resources. Otherwise there is also a button that lists the kinds. */
  onlyLink: boolean;
  inNewWindow: boolean;
}

/** Shows how many resources of each kind a concept has. The container stays empty when it has none. */
export async function showRelated(
  container: HTMLElement,
  settings: RelatedSettings,
): Promise<Related | null> {
  const { encodedIDs, isStudent, onlyLink, inNewWindow } = settings;
  const show = placeIn(container);
  const related = await relatedTo(encodedIDs, isStudent).catch(() => null);
  const showKinds = () => show(related && kindLinks(related, inNewWindow));
  const toKinds = () =>
    html`<button type="button" class="link-button" id="showAllModalities" @click=${showKinds}>see more modalities</button>`;
  show(related?.page ? (onlyLink ? seeAll(related, inNewWindow) : toKinds()) : nothing);
  return related;
}
