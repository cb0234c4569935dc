const CONTROLS = ":is(button, select):not(:disabled)";

/** Tab passes a group of controls in one step; inside, the arrows lead on. */
export function makeOneStop(group: HTMLElement): void {
  const controls = [...group.querySelectorAll<HTMLElement>(CONTROLS)];
  const stop = controls.find((control) => control === document.activeElement) ?? controls[0];
  for (const control of controls) control.tabIndex = control === stop ? 0 : -1;
}

/** Handles the group's "keydown" events. */
export function walk(event: KeyboardEvent): void {
  const step = { ArrowRight: 1, ArrowLeft: -1 }[event.key];
  if (!step) return;
  event.preventDefault();
  const group = event.currentTarget as HTMLElement;
  const controls = [...group.querySelectorAll<HTMLElement>(CONTROLS)];
  const at = controls.indexOf(document.activeElement as HTMLElement);
  controls[(at + step + controls.length) % controls.length]?.focus();
  makeOneStop(group);
}
