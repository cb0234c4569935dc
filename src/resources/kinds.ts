import { PATIENCE } from "../platform/http";
import { lostRequest } from "../runtime/requests/fetch-reply";
import { ajax } from "../runtime/requests/requests";
import { kindIcons } from "./kind-icons";

/** How the service sorts its types of resources for people: several types may be one kind, such as "Video". */
interface Kind {
  displayText: string | null;
  className: string | null;
}

interface Kinds {
  ofType: Map<string, Kind>;
  hiddenFromStudents: Set<string>;
}

/** What the getters answer where the kinds can't be read: their callers test for this text. */
export const UNREADABLE = "undefined";

const BOOK = "Vorbund&#174 Textbook";

const address = () => `${API_SERVER_URL}/download/modality_configuration`;

let kinds: Kinds | typeof UNREADABLE | undefined;

/**
 * Fetches the kinds ahead, so that the getters answer at once. Without it, the first of them blocks the page
 * until the service has answered. Raises a `RequestFailure` where they can't be had.
 */
export function loadKinds(): Promise<void> {
  if (typeof kinds === "object") return Promise.resolve();
  return new Promise((resolve, reject) =>
    ajax({
      url: address(),
      dataType: "xml",
      timeout: PATIENCE,
      success(configuration: Document) {
        keep(configuration);
        resolve();
      },
      error: (failed, textStatus) => reject(lostRequest(failed, textStatus)),
    }),
  );
}

function keep(configuration: Document | undefined): void {
  kinds = configuration ? readKinds(configuration) : UNREADABLE;
}

function known(): Kinds | typeof UNREADABLE {
  if (!kinds) {
    ajax({ url: address(), dataType: "xml", async: false, success: keep, error: () => keep(undefined) });
  }
  return kinds ?? UNREADABLE;
}

function readKinds(configuration: Document): Kinds {
  const ofType = new Map<string, Kind>();
  for (const group of configuration.querySelectorAll("ModalityGroups > group")) {
    const kind = {
      displayText: parameter(group, "display_text"),
      className: parameter(group, "group_classname"),
    };
    for (const type of group.querySelectorAll("artifact_types type")) {
      const name = type.textContent!.trim();
      if (!ofType.has(name)) ofType.set(name, kind);
    }
  }
  const hidden = [...configuration.querySelectorAll("Modalities > Modality")]
    .filter((modality) => parameter(modality, "student_show") === "False")
    .map((modality) => modality.getAttribute("name") ?? "");
  return { ofType, hiddenFromStudents: new Set(hidden) };
}

function parameter(element: Element, name: string): string | null {
  const found = [...element.querySelectorAll("Param")].find(
    (param) => param.querySelector("Name")?.textContent?.trim() === name,
  );
  return found?.querySelector("Value")?.textContent?.trim() ?? null;
}

/** What people call a type of resource; null for one that isn't shown. */
export function getModalityType(type: string): string | null {
  const kinds = known();
  if (kinds === UNREADABLE) return UNREADABLE;
  return type === "book" ? BOOK : (kinds.ofType.get(type)?.displayText ?? null);
}

export function getModalityClassName(type: string): string {
  const kinds = known();
  if (kinds === UNREADABLE) return UNREADABLE;
  return kinds.ofType.get(type)?.className ?? "all";
}

export function isShownToStudents(type: string): boolean {
  const kinds = known();
  return kinds === UNREADABLE || !kinds.hiddenFromStudents.has(type);
}

/** The icon of a kind, named as `getModalityType` gives it. */
export function getModalityIcon(displayText: string): string {
  return kindIcons[displayText.toLowerCase()] ?? "icon-lightbulb";
}
