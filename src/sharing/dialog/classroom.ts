import { settings } from "../../platform/settings";
import type { Shared } from "../shared";

/** Google's platform script, as far as it lets us share with a class. */
interface Classroom {
  sharetoclassroom?: {
    render(container: Element, options: { url: string; onsharestart(): void; size: number }): void;
  };
}

const google = globalThis as unknown as { gapi?: Classroom; ___gcfg?: { parsetags: string } };

export const hasClassroom = (): boolean => Boolean(google.gapi?.sharetoclassroom);

/** Loads the platform's script, and calls back once it is there. Without it, the dialog has one button less. */
export function findClassroom(known: () => void): void {
  const id = "googleClassroomScript";
  const address = settings().CLASSROOM_SCRIPT_URL;
  if (!address || document.getElementById(id)) return;
  // Keeps the script from searching the page for its buttons.
  google.___gcfg = { parsetags: "explicit" };
  const script = document.createElement("script");
  script.id = id;
  script.src = address;
  script.addEventListener("load", known);
  document.head.append(script);
}

export function drawClassroomButton(place: HTMLElement, { shareUrl }: Shared, started: () => void): void {
  const button = document.createElement("div");
  place.replaceChildren(button);
  google.gapi!.sharetoclassroom!.render(button, { url: shareUrl, onsharestart: started, size: 32 });
}
