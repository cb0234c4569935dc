import { draw, filledBy, html } from "../../../platform/markup";
import { editing, loadEditing } from "../late";
import "./toolbar.css";

interface ToolbarSettings {
  /** Administrators can mend the stored text itself, and set geometry objects into it. */
  isAdmin?: boolean;
  /** Opens the choice of geometry objects. */
  onGeometry?(): void;
}

/** One for all editors around it: its buttons act where the caret is, or was last. */
export const toolbar = ({ isAdmin = false, onGeometry }: ToolbarSettings = {}) =>
  html`<div class="rich-text-toolbar" ${filledBy((place) => fill(place, isAdmin, onGeometry), isAdmin)}></div>`;

function fill(place: HTMLElement, isAdmin: boolean, onGeometry?: () => void): void {
  const code = editing();
  if (code) {
    code.fillToolbar(place, isAdmin, onGeometry);
    return;
  }
  draw(
    html`<div role="status"><span class="unseen">loading editor</span><span class="loader"></span></div>`,
    place,
  );
  void loadEditing().then(({ fillToolbar }) => place.isConnected && fillToolbar(place, isAdmin, onGeometry));
}
