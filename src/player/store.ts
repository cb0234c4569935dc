import { firstState, type PlayerState } from "./state";

/** Of each region that changes, the fields that change. */
export type Change = { [Region in keyof PlayerState]?: Partial<PlayerState[Region]> };

let state = firstState();
let draw: (state: PlayerState) => void = () => {};
let drawing = false;

/** The player's state as it is now. Nobody changes what it returns: see `update`. */
export const player = (): Readonly<PlayerState> => state;

/** Changes the state and draws the page anew: when this returns, the page shows the change. */
export function update(change: Change): void {
  const next: Record<string, object> = { ...state };
  for (const [region, fields] of Object.entries(change)) next[region] = { ...next[region], ...fields };
  state = next as unknown as PlayerState;
  redraw();
}

function redraw(): void {
  // What is drawn may itself report a change: the next round shows it.
  if (drawing) return;
  drawing = true;
  try {
    for (let shown: PlayerState | undefined; shown !== state; ) {
      shown = state;
      draw(shown);
    }
  } finally {
    drawing = false;
  }
}

/** Names what draws the page from now on, and begins with a fresh state. */
export function startStore(drawPage: (state: PlayerState) => void): void {
  state = firstState();
  draw = drawPage;
  redraw();
}
