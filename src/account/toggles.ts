/** For a control that opens and closes something: the second of two quick taps doesn't take the first back. */
export const toggles =
  (toggle: () => void) =>
  ({ detail }: MouseEvent) => {
    if (detail < 2) toggle();
  };
