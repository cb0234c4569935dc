// A press takes the focus from a field when it begins, and clicks when it ends. What a page shows in between may push
// what was pressed away from under the finger: then there is no click.

let isPressed = false;
let waiting: (() => void)[] = [];

function release(): void {
  isPressed = false;
  const acts = waiting;
  waiting = [];
  for (const act of acts) act();
}

/** From now on, `whenReleased` knows of presses. */
export function followPresses(): void {
  const press = ({ button }: MouseEvent) => {
    isPressed = button === 0;
  };
  window.addEventListener("mousedown", press, true);
  // "mouseup" comes before the click, which already knows its target. After a drag, or a press on a scroll bar, it is
  // missing.
  for (const end of ["mouseup", "dragend", "keydown"]) window.addEventListener(end, release, true);
}

/** Acts at once, or when the press that is under way ends. */
export function whenReleased(act: () => void): void {
  if (isPressed) waiting.push(act);
  else act();
}
