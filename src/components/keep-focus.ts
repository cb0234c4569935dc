/**
 * For a form's `mousedown`: keeps the focus in the field while something else is pressed. Leaving the field could show a
 * complaint, which would move the pressed thing away.
 */
export function keepFocus(event: Event): void {
  if ((event.target as Element).closest("button, a, .choice")) event.preventDefault();
}
