/** The page's dialog of that id, made and filled when it is first asked for. */
export function pageModal(
  id: string,
  size: "small" | "medium" | "large",
  fill?: (modal: HTMLElement) => void,
): HTMLElement {
  const known = document.getElementById(id);
  if (known) return known;
  const modal = document.createElement("div");
  modal.id = id;
  modal.className = `reveal-modal ${size}`;
  fill?.(modal);
  document.body.append(modal);
  return modal;
}
