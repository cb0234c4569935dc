/** For buttons that open and close something: ignores the second click of a double click. */
export const toggles =
  (toggle: () => void) =>
  ({ detail }: MouseEvent) => {
    if (detail < 2) toggle();
  };
