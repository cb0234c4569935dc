export interface Store<State extends object, Change = Partial<State>> {
  /** The state as it is now. Nobody changes what it returns: see `update`. */
  state(): Readonly<State>;
  /** Changes the state and draws it anew: when this returns, the page shows the change. */
  update(change: Change): void;
  /** Names what draws the state from now on, and begins anew: with the first state, or with this one. */
  start(draw: (state: State) => void, beginning?: State): void;
}

/**
 * Holds all that a screen knows, and draws it anew after each change:
 *
 *   const { state, update, start } = store(first);
 *   start((state) => draw(page(state, actions), container));
 *
 * `merge` makes the next state of the last and a change; without it, a change names the fields that change. Nothing is
 * drawn when it gives the last state itself.
 */
export function store<State extends object, Change = Partial<State>>(
  first: State,
  merge: (state: State, change: Change) => State = (state, change) => ({ ...state, ...change }),
): Store<State, Change> {
  let state = first;
  let draw: (state: State) => void = () => {};
  let drawing = false;

  function redraw(): void {
    // Drawing may itself change the state: the loop below then draws once more.
    if (drawing) return;
    drawing = true;
    try {
      for (let shown: State | undefined; shown !== state; ) {
        shown = state;
        draw(shown);
      }
    } finally {
      drawing = false;
    }
  }

  return {
    state: () => state,
    update(change) {
      const next = merge(state, change);
      if (next === state) return;
      state = next;
      redraw();
    },
    start(drawState, beginning = first) {
      state = beginning;
      draw = drawState;
      redraw();
    },
  };
}
